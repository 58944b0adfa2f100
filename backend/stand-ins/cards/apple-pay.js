// Stands in for Safari's Apple Pay. No page loads it: a test puts it there before the page starts.

window.ApplePaySession = class {
  static STATUS_SUCCESS = 0;
  static STATUS_FAILURE = 1;
  static canMakePaymentsWithActiveCard = async () => true;

  constructor(_version, request) {
    this.request = request;
  }

  begin() {
    setTimeout(() => this.onvalidatemerchant({ validationURL: 'https://wallet.example/start' }));
  }

  async completeMerchantValidation() {
    const data = await walletSheet(this.request.total.amount, this.request.currencyCode);
    if (data) this.onpaymentauthorized({ payment: { token: { paymentData: { data } } } });
    else this.oncancel();
  }

  completePayment() {
    // The sheet has closed with the guest's choice.
  }
};
