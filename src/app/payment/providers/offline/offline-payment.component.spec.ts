/*
 * Checks the cash methods on a paying page, mostly the amount asked for at a delivery. A helper
 * opens the page for one kind of order and returns ways to type an amount and to read validity,
 * stored number and alert together. The last table counts contact forms for plain cash.
 */
import { openPayingPage } from '@test/pages/paying-page';
import { openBistro } from '@test/records/bistro';

const TOO_LITTLE = 'This is less than your total.';

describe('cash on delivery', () => {
  async function open(mode: string, more = {}) {
    // The phone number is made optional so that validity turns on the amount alone.
    const guestInfoOverride = { delivery: { phoneRequired: false } };
    const { orders, context } = openBistro({ mode, settings: { guestInfoOverride } });
    const order = Object.assign(orders.order!, { grandTotal: 100 });
    // Left over from an imagined earlier checkout. The component has to clear it when it is made.
    context.codCashNumber = 500;
    const page = openPayingPage();
    const config = { gateway: 'cash', method: 'cod', showCodIntendedPayAmount: true, ...more };
    const cod = await page.choose(config);
    // Looks at the page anew at each call, since the field is not there for every kind of order.
    const fields = () => page.all<HTMLInputElement>('input[type=number]');
    return {
      order,
      fields,
      type(amount: string) {
        // Marks the field as touched, as the alerts of a form usually wait for that.
        cod.touchFields();
        Object.assign(fields()[0], { value: amount }).dispatchEvent(new Event('input'));
      },
      state: () => [cod.isValid(), context.codCashNumber, page.texts('small[role=alert]').join()],
    };
  }

  it.each([
    ['', false, [false, 0, expect.stringContaining('is required.')]],
    ['50', false, [false, 0, expect.stringContaining(TOO_LITTLE)]],
    ['100', false, [true, 100, '']],
    ['150', false, [true, 150, '']],
    ['', true, [true, 0, '']],
    ['50', true, [false, 0, expect.stringContaining(TOO_LITTLE)]],
  ])('"%s" for a total of 100 (optional: %s)', async (amount, optional, expected) => {
    const { type, state } = await open('delivery', { intendedPayAmountOptional: optional });
    // A good amount goes in first, so each case also shows that the later one replaces it. With ''
    // the stored number must fall from 200 back to 0.
    type('200');
    type(amount);
    expect(state()).toEqual(expected);
  });

  it('is no longer complete when a tip lifts the total above the amount', async () => {
    const { type, state, order } = await open('delivery');
    type('100');
    // No input event follows, so the fault must be found when validity is asked for. The stored
    // number is left out of the check, as it stays 100 until payment starts.
    order.grandTotal = 105;
    expect(state()).toMatchObject({ 0: false, 2: expect.stringContaining(TOO_LITTLE) });
  });

  it("asks nothing for a takeaway, and forgets an earlier checkout's amount", async () => {
    const { fields, state } = await open('takeaway');
    // The order is valid without any field, and the 500 set by the helper has become 0.
    expect([fields(), state()]).toEqual([[], [true, 0, '']]);
  });
});

// Only a takeaway with the setting on loses the form. The delivery row proves that the setting
// alone is not enough.
it.each([
  ['takeaway', false, 1],
  ['takeaway', true, 0],
  ['delivery', true, 1],
])(
  'for a %s with cashOrderHideGuestInfo %s, cash shows %i contact forms',
  async (mode, hidden, count) => {
    openBistro({ mode, settings: { cashOrderHideGuestInfo: hidden } });
    const page = openPayingPage();
    await page.choose({ gateway: 'cash', method: 'cash' });
    expect(page.all('app-guest-info')).toHaveLength(count);
  },
);
