// Stands in for Xendit's script. `PROVIDER` is the origin of the issuer's page.

/** Reports a card that needs 3-D Secure twice: in review, and as the issuer's page has ended. */
function check(id, token, answered) {
  if (!token.includes('secure')) return answered(null, { id, status: 'VERIFIED' });
  const payer_authentication_url = `${PROVIDER}/stand-ins/cards/issuer`;
  answered(null, { id, status: 'IN_REVIEW', payer_authentication_url });
  window.addEventListener('message', function hear({ origin, data }) {
    if (origin !== PROVIDER) return;
    window.removeEventListener('message', hear);
    answered(null, { id, status: data === 'success' ? 'VERIFIED' : 'FAILED' });
  });
}

function createToken(data, answered) {
  const { card_number: number, card_exp_month: month, card_exp_year: year, card_cvn: cvc } = data;
  const [fault] = faultsOf({ number, month, year, cvc });
  const id = tokenOf(number);
  if (fault) answered({ message: `Card ${fault} is invalid` });
  else if (data.is_multiple_use) answered(null, { id, status: 'VALID' });
  else check(id, id, answered);
}

window.Xendit = {
  setPublishableKey(key) {
    this.key = key;
  },
  card: {
    createToken: (data, answered) => setTimeout(() => createToken(data, answered)),
    createAuthentication: ({ token_id }, answered) =>
      setTimeout(() => check('auth_1', token_id, answered)),
  },
};
