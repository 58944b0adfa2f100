/*
 * Renders an order card and reads its visible text, so that the rules for prices, taxes, layout
 * and actions are checked through the templates. `show` sets up the app, draws one takeaway order
 * with the changes of the test, and returns the card together with that order and the HTTP mock.
 * Several tests then change the same order object in place and read again, as this is how a newer
 * version reaches the card. Rows are mostly compared as whole lists, so their sequence counts too.
 */
import { type AppOptions, setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import type { OrderMode } from '../../../model/order/order-mode';
import type { PlacedOrder, PlacedOrderItem } from '../../../model/order/placed-order';
import { OrderCardComponent } from './order-card.component';

/**
 * The quantity of 2 and the price of 5 give a takeaway line of 10, which agrees with the totals
 * that `show` sets.
 */
const item = (name: string, more?: Partial<PlacedOrderItem>): PlacedOrderItem => ({
  quantity: 2,
  total: 5,
  groups: [{ items: [{ name, quantity: 1 }] }],
  ...more,
});

/**
 * The app has to be set up before the card is rendered, because the card injects its services from
 * it. `changes` are spread last and so win over the defaults; a member given as `undefined` clears
 * its default, as the food court test does with `orderitems`.
 */
function show(changes: Partial<PlacedOrder>, app: AppOptions = {}, inputs = {}) {
  const { http } = setUpApp(app);
  const order: PlacedOrder = {
    ...{ id: 1, update: 1, type: 'takeaway', status: 'paid', orderNo: '20', callNo: 'A7' },
    ...{ total: 10, grandTotal: 10, orderitems: [item('Tea')], username: 'Mei' },
    ...changes,
  };
  const card = render(OrderCardComponent, { order, ...inputs });
  /** Each as "label: value". */
  const rows = (within: string) => {
    // Labels and values are paired by position, so this holds as long as each `dt` has one `dd`.
    const values = card.texts(`${within} dd`);
    return card.texts(`${within} dt`).map((label, index) => {
      // Without the name of the fold's icon, and the glyph that stands for it.
      return `${label.replace(/ ?[\ue000-\uf8ff]/, '')}: ${values[index]}`;
    });
  };
  // Hands out the very object that the card was given, so a test can alter the order without
  // rendering again.
  return { ...card, http, order, rows };
}

describe('the order card', () => {
  // The instant is 09:00 in UTC. The order's own zone comes first (+9 gives 6:00), then that of
  // its store (+8 gives 5:00), and last that of the store in the context (+7 gives 4:00).
  it.each<[Partial<PlacedOrder>, string]>([
    [{ store: { timezone: 'GMT+8' } }, '5:00'],
    [{ timezone: 'GMT+9', store: { timezone: 'GMT+8' } }, '6:00'],
    [{}, '4:00'],
  ])('shows the clock of the order’s own store: %j', (changes, time) => {
    const context = { store: { id: 6, timezone: 'GMT+7' } };
    const { rows } = show({ pickup: 1709629200000, ...changes }, { context });
    expect(rows('app-card-details')).toContain(`Pick-up time: 5/3/24, ${time} PM`);
  });

  // At a table `total` is taken as it stands, 5; otherwise it is multiplied by the quantity, 2 x 5
  // = 10 or 2 x 3 = 6 points. With both a price and points there is no amount.
  it.each<[OrderMode, Partial<PlacedOrderItem>, string[]]>([
    ['takeaway', {}, ['$ 10']],
    ['byod', {}, ['$ 5']],
    ['takeaway', { total: 0, usedPoints: 3 }, ['6 points']],
    ['takeaway', { usedPoints: 3 }, []],
  ])('prices two items of a %s order with %j', (type, more, amounts) => {
    const { texts } = show({ type, orderitems: [item('Tea', more)] });
    expect(texts('app-receipt-item .money')).toEqual(amounts);
  });

  // The taxes are listed on the whole order and reach a stall by `storeId`. An inclusive one marks
  // the subtotal, an exclusive one stands below the stall's tax sum.
  it('lists each stall’s taxes under it, also after a newer version', () => {
    const stall = (storeId: number, tax: number) => ({ id: storeId, storeId, total: 30, tax });
    const taxes = [
      { name: 'GST', amount: 3, inclusive: 1, storeId: 31 },
      { name: 'City', amount: 2, inclusive: 0, storeId: 32 },
    ];
    const card = show({ taxes, subs: [stall(31, 0), stall(32, 2)] }, {}, { court: true });
    const expected = [
      ...['Subtotal (incl. tax): $ 30', 'GST: ($ 3)'],
      ...['Subtotal: $ 30', 'Tax: $ 2', 'City: ($ 2)'],
    ];
    expect(card.rows('app-receipt-items')).toEqual(expected);

    // The stalls are new objects here, as they would be in a fresh answer, while the taxes stay on
    // the order.
    Object.assign(card.order, { update: 2, subs: [stall(31, 0), stall(32, 2)] });
    expect(card.rows('app-receipt-items')).toEqual(expected);
  });

  // An amount of 0 leaves the subtotal without its tax mark. From version 2 on there is a tax to
  // unfold; once tapped, it has to stay open in version 3 and show the new amount of 2.
  it('follows the taxes of each version, and leaves open what the guest has opened', () => {
    const card = show({ taxes: [{ name: 'GST', amount: 0, inclusive: 1 }] });
    const totals = () => card.rows('app-receipt-totals');
    // The new `update` is needed, as `ReceiptFigures` sorts the taxes again only for another order
    // or another `update`.
    const publish = (update: number, amount: number) =>
      Object.assign(card.order, { update, taxes: [{ name: 'GST', amount, inclusive: 1 }] });
    expect(totals()).toEqual(['Subtotal: $ 10', 'Total: $ 10']);

    publish(2, 1);
    expect(totals()).toEqual(['Subtotal (incl. tax): $ 10', 'Total: $ 10']);
    card.tap('Subtotal');
    publish(3, 2);
    expect(totals()).toEqual(['Subtotal (incl. tax): $ 10', 'GST: ($ 2)', 'Total: $ 10']);
  });

  // A part that is not waived is taken off above the total, a waived one is listed below it.
  // Showing it in both places would look like two deductions.
  it.each([
    [false, ['Points used (200): -$ 2', 'Total: $ 10']],
    [true, ['Total: $ 10', 'Paid with points (200): -$ 2']],
  ])('lists points that paid a part once; waived: %s', (waivePayment, lines) => {
    const detail = { usedPoints: 200, total: 2, amount: 2 };
    const { rows } = show({ payments: [{ type: 'points', waivePayment, detail }] });
    expect(rows('app-receipt-totals').slice(1)).toEqual(lines);
  });

  // The survey's address has a query already, so the ids of order and store are joined to it with
  // `&`.
  it('asks once what the guest thinks of this order', () => {
    const extra = { surveyUrl: 'https://survey.example/?from=app', surveyExtBrowser: true };
    const card = show({ storeId: 5, brand: { extra } });
    const [link] = card.all<HTMLAnchorElement>('app-survey-box a');
    expect(link.href).toBe('https://survey.example/?from=app&orderId=1&storeId=5');
    // A plain `Event` runs the click handler without following the link, which takes a
    // `MouseEvent`.
    link.dispatchEvent(new Event('click'));
    expect(card.texts('app-survey-box h2')).toEqual([]);
  });

  // The second case has no `paid`: its status alone must withdraw the offer, as for an order to be
  // paid in cash.
  it.each([{ status: 'paid', paid: true }, { status: 'scheduled' }])(
    'offers to pay again only until the order is %j',
    async (taken) => {
      const settings = { repayFeature: true };
      const card = show({ status: 'failed', canCheckFail: true }, { settings });
      card.tap('Check payment');
      const isCheck = ({ url }: { url: string }) => url.includes('pay/status.json');
      // `expectOne` throws while no request matches, so it is repeated until the check has gone
      // out.
      (await vi.waitFor(() => card.http.expectOne(isCheck))).flush({ failed: true });
      expect(card.texts('app-card-details button')).toEqual(['Pay again']);

      // No new `update` is needed here, since `offersRetry` reads `paid` and `status` straight
      // from the order.
      Object.assign(card.order, taken);
      expect(card.texts('app-card-details button')).toEqual([]);
    },
  );

  // A layout is chosen by the type of the order, here takeaway, so one for dine-in leaves the
  // built-in blocks. An empty list is a choice of its own and draws nothing.
  it.each([
    ['built in', undefined, 'time-line number facts items totals'],
    ['another mode’s', { dinein: [] }, 'time-line number facts items totals'],
    ['empty', { takeaway: [] }, ''],
    ['reordered', { takeaway: [{ title: 'total' }, { title: 'details' }] }, 'totals number facts'],
    ['"default"', { takeaway: [{ title: 'details', data: [{ title: 'default' }] }] }, 'facts'],
    ['"callNo"', { takeaway: [{ title: 'details', data: [{ title: 'callNo' }] }] }, 'number'],
  ])('draws the blocks of a layout that is %s', (_, order_card, blocks) => {
    const card = show({}, { settings: { customLayout: { order_card } } });
    const parts = card.all(
      'app-order-time-line, app-order-number, app-card-details dl, app-receipt-items, app-receipt-totals',
    );
    // Takes off `app-` and the next word, so `app-order-time-line` becomes `time-line`; the bare
    // `dl` of the details is called `facts`.
    const names = parts.map(({ localName }) =>
      localName.replace(/^app-\w+-/, '').replace('dl', 'facts'),
    );
    expect(names.join(' ')).toBe(blocks);
  });

  // With one stall the pick-up place is clear and gets named; with two there is no single place to
  // name.
  it.each([
    [1, ['Pick up at: Pie Stall', 'Name: Mei']],
    [2, ['Name: Mei']],
  ])('names the store of an order from %i of a food court’s stalls', (stalls, facts) => {
    const subs = Array.from({ length: stalls }, (_, id) => ({ id }));
    const context = { store: { id: 6, name: 'Pie Stall' } };
    const { rows } = show({ subs }, { context }, { court: true });
    expect(rows('app-card-details')).toEqual(facts);
  });

  // The order has no items of its own, so they must be gathered from its `subs`, even though
  // `court` is off.
  it('lists a food court’s dishes outside that food court too', () => {
    const subs = ['Bun', 'Pie'].map((name) => ({ id: name, orderitems: [item(name)] }));
    const { texts } = show({ orderitems: undefined, subs });
    expect(texts('app-receipt-item .grow')).toEqual(['2x Bun', '2x Pie']);
  });

  // The status is set without a new `update` and must still be told by the closed card.
  it('while closed draws no receipt, but tells the status as it changes', () => {
    const card = show({}, {}, { panelOpenState: false });
    card.order.status = 'ready';
    expect(card.texts('[role=status]')).toEqual(['Ready']);
    expect(card.all('app-receipt-items')).toEqual([]);

    card.all('[aria-expanded=false]')[0].click();
    expect(card.texts('app-receipt-item .grow')).toEqual(['2x Tea']);
  });

  // Once the order is cancelled, the call number A7 gives way to the order number 20.
  it('calls the number of an order until that is called off', () => {
    const card = show({});
    expect(card.texts('app-order-number b')).toEqual(['A7']);
    card.order.status = 'cancelled';
    expect(card.texts('app-order-number b')).toEqual(['#20']);
  });
});
