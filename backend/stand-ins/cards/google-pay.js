// Stands in for Google Pay's payments client.

class PaymentsClient {
  async isReadyToPay() {
    return { result: true };
  }

  createButton({ onClick }) {
    const frame = draw('div');
    frame.append(walletButton('Buy with Google Pay', onClick));
    return frame;
  }

  prefetchPaymentData() {
    // There is nothing to fetch.
  }

  async loadPaymentData({ transactionInfo }) {
    const token = await googleSheet(transactionInfo);
    // Closing the sheet without a token rejects with the status that Google Pay gives for a
    // cancelled payment.
    if (!token) throw { statusCode: 'CANCELED' };
    // Google Pay hands over its token as JSON text, so the object is serialised here.
    const tokenizationData = { token: JSON.stringify({ signedMessage: token }) };
    return { paymentMethodData: { tokenizationData } };
  }
}

// Keeps whatever else is already on window.google.
window.google = { ...window.google, payments: { api: { PaymentsClient } } };
