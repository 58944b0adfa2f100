// Stands in for the container of Google Pay's mini app.

window.microapps = {
  async requestPayment({ transactionInfo: { totalPrice, currencyCode } }) {
    const id = await walletSheet(totalPrice, currencyCode);
    if (!id) throw new Error('You have cancelled.');
    return { paymentMethodData: { tokenizationData: { token: JSON.stringify({ id }) } } };
  },
  createOrder: async ({ payments }) => ({ orderId: `order-${payments?.[0].id}` }),
};
