/** One burger of the sample store, to be paid in a wallet's mini program. */
export const TEST_ORDER = {
  orderitems: [
    {
      groups: [{ id: '500-IG1', items: [{ quantity: 1, id: '500-ITEM1' }] }],
      quantity: 1,
      category: { id: '500-CAT1' },
    },
  ],
  charge: {
    method: 'gcash',
    sub: 'mini',
    id: '500-gcash',
    gateway: 'gcash',
    subject: 'FoodItem',
    body: 'FoodItem',
  },
  storeId: 500,
  type: 'takeaway',
  session: '500',
  deviceId: 'TEST',
};
