// Stands in for Google Pay's payments client. As there, an amount has two decimals or none.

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

  async loadPaymentData({ transactionInfo: { totalPrice, currencyCode } }) {
    if (!/^\d+(\.\d\d)?$/.test(totalPrice)) throw { statusCode: 'DEVELOPER_ERROR' };
    const token = await walletSheet(totalPrice, currencyCode);
    if (!token) throw { statusCode: 'CANCELED' };
    const tokenizationData = { token: JSON.stringify({ signedMessage: token }) };
    return { paymentMethodData: { tokenizationData } };
  }
}

window.google = { ...window.google, payments: { api: { PaymentsClient } } };
