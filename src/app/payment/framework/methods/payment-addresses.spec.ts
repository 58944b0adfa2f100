import { defaultCharge, redirectAddresses } from './payment-addresses';

const SITE = 'https://s.test';
const PAGE = `${SITE}/order/store/12/checkout?back=true&groupId=5&topage=%23login&token=T`;
const MENU = `${SITE}/order/store/12/mode/takeaway`;

it.each([
  ['a store', { storeId: 12 }, PAGE, 'store/12/order/@orderId?groupId=5&clearOrder=true'],
  [
    'a food court',
    { storeId: 12, courtId: 3 },
    PAGE,
    'store/12/order/@orderId?courtId=3&clearOrder=true',
  ],
  ['no store', { brandId: 1 }, `${SITE}/fee`, 'brand/1/order/@orderId?clearOrder=true'],
  [
    'a query that clears already',
    { storeId: 12 },
    `${SITE}/?clearOrder=true&spot=A%26B`,
    'store/12/order/@orderId?spot=A%26B&clearOrder=true',
  ],
])('the return address with %s', (_, order, page, expected) => {
  expect(redirectAddresses(order, page).returnUrl).toBe(`${SITE}/order/${expected}`);
});

const TOP_UP = '(modal:crm/brand/1/ewallet/top-up-checkout)';

// prettier-ignore
it.each([
  ['a bill', { storeId: 12 }, MENU, 'store/12', 'true'],
  ['a top-up', { brandId: 1, type: 'ecredit' }, `${SITE}/order/store/12/checkout${TOP_UP}`, 'brand/1', 'cart'],
  ['a top-up', { brandId: 1, type: 'ecredit' }, `${SITE}/crm/brand/1/ewallet/details${TOP_UP}`, 'brand/1', 'wallet'],
])('the return from paying %s (%j) at %s ends no cart', (_, order, page, owner, mark) => {
  const { returnUrl } = redirectAddresses(order, page, false);
  expect(returnUrl).toBe(`${SITE}/order/${owner}/order/@orderId?fromPayment=${mark}`);
});

it.each([
  [`${MENU}?back=true`, `${MENU}?back=false&cancel=true`],
  [MENU, `${MENU}?cancel=true`],
  [undefined, `${SITE}/order/store/12/checkout?back=false&groupId=5&cancel=true`],
])('an order from %s is cancelled to %s', (sourceUrl, expected) => {
  expect(redirectAddresses({ storeId: 12, sourceUrl }, PAGE).cancelUrl).toBe(expected);
});

it.each([
  [[2, 1], 12],
  [[0, 1], 13],
  [[0, 0], 12],
])('with %j dishes at the stalls 12 and 13, a cart from 12 is cancelled to %i', (dishes, id) => {
  const subs = dishes.map((count, n) => ({ storeId: 12 + n, orderitems: Array(count).fill({}) }));
  const { cancelUrl } = redirectAddresses({ courtId: 3, sourceUrl: MENU, subs }, PAGE);
  expect(cancelUrl).toBe(`${SITE}/order/store/${id}/mode/takeaway?cancel=true`);
});

it('the default charge leads to the order, or back to its menu', () => {
  expect(defaultCharge({ storeId: 5, type: 'takeaway' }, SITE, 1)).toEqual({
    paymentChannel: 'Nopaymentreq',
    returnUrl: `${SITE}/order/store/5/order/@orderId?brandId=1&disableClose=true&clearOrder=true`,
    cancelUrl: `${SITE}/order/store/5/mode/takeaway?back=false&brandId=1&disableClose=true&cancel=true`,
  });
});
