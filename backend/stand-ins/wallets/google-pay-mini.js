// Stands in for the container of Google Pay's mini app.

window.microapps = {
  async requestPayment({ transactionInfo }) {
    const id = await googleSheet(transactionInfo);
    if (!id) throw new Error('You have cancelled.');
    return { paymentMethodData: { tokenizationData: { token: JSON.stringify({ id }) } } };
  },
  createOrder: async ({ payments }) => ({ orderId: `order-${payments?.[0].id}` }),
};
