// Stands in for Omise's script.

function cardToken(card) {
  const { number, expiration_month: month, expiration_year: year, security_code: cvc } = card;
  // The year needs four digits here, though `faultsOf` takes two as well: '27' is refused at once
  // as 'year', while '2027' goes on to the other checks, whose first fault is the one told.
  const [fault] = /^\d{4}$/.test(year) ? faultsOf({ number, month, year, cvc }) : ['year'];
  if (fault) return { object: 'error', message: `${fault} is invalid` };
  return { object: 'token', id: tokenOf(number), card: { security_code_check: true } };
}

const walletToken = ({ data }) => ({ object: 'token', id: JSON.parse(data).signedMessage });

window.Omise = {
  setPublicKey(key) {
    this.key = key;
  },

  createToken(kind, data, answered) {
    const token = kind === 'card' ? cardToken(data) : walletToken(data);
    // Until `setPublicKey` has been called, a good card gets an error too, and the missing `id`
    // makes its status 400.
    const answer = this.key ? token : { object: 'error', message: 'authentication failed' };
    setTimeout(() => answered(answer.id ? 200 : 400, answer));
  },
};
