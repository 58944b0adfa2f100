/*
 * Checks the lines that the price details draw for an order: which appear, in what order and with
 * what text. `show` opens a test store, renders the component and returns a reader of its lines,
 * so a test can change the order or tap and then read again. The large table covers single
 * renderings, and the tests after it cover what the component keeps between pricings, the cart's
 * vouchers, dishes for points, and tips.
 */
import { type BistroOptions, openBistro } from '@test/records/bistro';
import { makeOrder } from '@test/records/order';
import { render, words } from '@test/render';
import type { Order } from '../../../model/order/order';
import { OrderPriceDetailsComponent } from './order-price-details.component';

/**
 * Unless a case overrides them, these two give 'Subtotal $ 100' and 'Total $ 110'. The component
 * prints the totals it is given and does not add up: with a tax of 3 the total still reads 110.
 */
const priced = (record: object) => makeOrder({ total: 100, grandTotal: 110, ...record });
const tax = (name: string, amount: number, inclusive: boolean) => ({ name, amount, inclusive });
/**
 * Two taxes that are added to the price, 7 + 3 = 10. With two of them the list starts closed,
 * while a single added tax is listed at once.
 */
const TWO_ADDED = { tax: 10, taxes: [tax('GST', 7, false), tax('City', 3, false)] };
/**
 * The layouts are keyed by order mode. The orders here are takeaways, so a layout for 'delivery'
 * changes nothing, and an unknown title is passed over.
 */
const layout = (layouts: object) => ({ customLayout: { order_price_details: layouts } });

function show(order: Order | null, options: BistroOptions = {}) {
  const { orders } = openBistro(options);
  const view = render(OrderPriceDetailsComponent, { order });
  // A function, because the lines must be read anew after `set` or `tap`.
  const lines = () =>
    view
      .all('dl > div')
      // Icons are letters of a private alphabet.
      .map((line) =>
        [...line.children]
          .map(words)
          .join(' ')
          .replace(/ \p{Co}/u, '')
          .trim(),
      );
  return { ...view, orders, lines };
}

// prettier-ignore
it.each<[string, object, object, string[]]>([
  ['charges', { handling: 2, service: 3, shipping: 5, usedPointsForItem: 40 }, {},
    ['Points 40 points', 'Subtotal $ 100', 'Pick-up charge $ 2', 'Service charge $ 3', 'Delivery fee $ 5', 'Total $ 110']],
  ['zero taxes', { taxes: [tax('GST', 0, false)] }, {},
    ['Subtotal (incl. tax) $ 100', 'Total $ 110']],
  ['a single added tax at once', { tax: 3, taxes: [tax('VAT', 7, true), tax('City', 3, false)] }, {},
    ['Subtotal (incl. tax) $ 100', 'Tax $ 3', 'City ($ 3)', 'Total $ 110']],
  ['open tax lists', { tax: 3, taxes: [tax('VAT', 7, true), tax('City', 3, false)] }, { taxCollapse: false },
    ['Subtotal (incl. tax) $ 100', 'VAT ($ 7)', 'Tax $ 3', 'City ($ 3)', 'Total $ 110']],
  ['the sum of the taxes alone', TWO_ADDED, { taxCollapse: false, showTotalExclusiveTaxOnly: true },
    ['Subtotal $ 100', 'Tax $ 10', 'Total $ 110']],
  ['promotions that take money off', { promotions: [{ name: 'Lunch', amount: 20 }, { name: 'Gift', benefits: [{ type: 'gift' }, { type: 'offer' }] }, { name: 'Later', amount: 0 }] }, {},
    ['Subtotal $ 100', 'Lunch -$ 20', 'Later', 'Total $ 110']],
  ['a tip that cannot be chosen here', { tips: 10 }, {}, ['Subtotal $ 100', 'Tip $ 10', 'Total $ 110']],
  ['what is paid otherwise', { chargeAmount: 0, payments: [{ type: 'points', waivePayment: true, detail: { amount: 15 } }, { name: 'Coupon', waivePayment: true, detail: { amount: 95 } }, { type: 'card' }] }, {},
    ['Subtotal $ 100', 'Total $ 110', 'Paid with points -$ 15', 'Coupon -$ 95', 'To pay $ 0']],
  ["the mode's own layout", { handling: 2 }, layout({ takeaway: [{ title: 'grandTotal' }, { title: 'nothing' }, { title: 'subtotal' }] }),
    ['Total $ 110', 'Subtotal $ 100']],
  ['the usual layout for another mode', {}, layout({ delivery: [] }), ['Subtotal $ 100', 'Total $ 110']],
  ['nothing for an empty layout', {}, layout({ takeaway: [] }), []],
])('shows %s', (_, record, settings, expected) => {
  // In the case paid otherwise, 15 in points and 95 by coupon cover the 110, which leaves $ 0 to
  // pay. The card has no `waivePayment` and so gets no line.
  expect(show(priced(record), { settings: { ...settings } }).lines()).toEqual(expected);
});

it('keeps a tax list open from one pricing to the next, and names the stall of a tax', () => {
  const court = { id: 3, stores: [{ id: 31, name: 'Noodle Bar' }] };
  const { lines, tap, set } = show(priced(TWO_ADDED), { context: { court } });
  expect(lines()).toEqual(['Subtotal $ 100', 'Tax $ 10', 'Total $ 110']);
  // Opens the list by hand, since two added taxes start closed.
  tap('Tax');
  const [gst, city] = TWO_ADDED.taxes;
  // A new order record arrives, as after a pricing, and the list must stay open. Only GST carries
  // a `storeId`, so only its line begins with the stall's name.
  set({ order: priced({ tax: 10, taxes: [{ ...gst, storeId: 31 }, city], subs: [{}] }) });
  // The first two lines are the subtotal and the tax sum; the taxes follow them.
  expect(lines().slice(2, 4)).toEqual(['Noodle Bar - GST ($ 7)', 'City ($ 3)']);
});

it("lists the vouchers of the cart's order, also before a pricing", () => {
  // The component's own order is null, so the subtotal has no amount and the promotions can come
  // only from the cart.
  const { lines, orders } = show(null);
  const voucher = { name: 'Tea', amount: 22, reward: { type: 'itemVoucher' } };
  // 'Lunch' has no voucher as its reward and is left out.
  orders.order!.promotions = priced({ promotions: [voucher, { name: 'Lunch' }] }).promotions;
  expect(lines()).toEqual(['Subtotal', 'Tea -$ 22']);
});

// With nothing due, the total and the amount to pay disappear and the points come last. With $ 5
// due, the points lead and both lines return. The subtotal of 0 is not shown in either case.
it.each([
  [0, ['Delivery fee $ 5', 'Points 40 points']],
  [5, ['Points 40 points', 'Delivery fee $ 5', 'Total $ 5', 'To pay $ 5']],
])('of dishes for points with $ %i due shows %j', (chargeAmount, expected) => {
  // The dish must be in the cart before the component is rendered. `show` would open a store of
  // its own, so this test renders directly.
  openBistro().add('rice').categoryType = 'points';
  const payments = [{ type: 'points' }];
  const figures = { total: 0, grandTotal: 5, shipping: 5, usedPointsForItem: 40 };
  const order = makeOrder({ ...figures, payments, chargeAmount });
  const { all } = render(OrderPriceDetailsComponent, { order });
  expect(all('dl > div').map(words)).toEqual(expected);
});

it('ignores the tip of the first order, and adopts another tip of a later one', () => {
  const tippingPolicy = { allowCustomTips: true, fixedAmounts: [5] };
  const options = { brand: { features: ['tips'] }, menu: { tippingPolicy } };
  // The first order brings a tip of 8, yet 'No Tip' stays chosen.
  const { texts, set, tap } = show(priced({ tips: 8 }), options);
  expect(texts('.choice-box')).toEqual(['No Tip', '$ 5']);
  expect(texts('.chosen')).toEqual(['No Tip']);
  tap('$ 5');
  // This pricing confirms the tip just tapped, so the choice stays.
  set({ order: priced({ tips: 5 }) });
  expect(texts('.chosen')).toEqual(['$ 5']);
  // 6 is neither the chosen tip nor one of the fixed amounts, so it is taken over as a custom tip.
  set({ order: priced({ tips: 6 }) });
  expect(texts('.chosen')).toEqual(['Custom Tip - $ 6']);
});
