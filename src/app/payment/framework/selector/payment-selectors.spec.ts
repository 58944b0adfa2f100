/*
 * Runs the list and the grid through the same cases where they agree, and then tests what the list
 * alone can do. `show` renders a selector over a fresh bistro and gathers its three outputs into
 * one array, so that the order of events can be checked as well as their values. `heardAfter` taps
 * a text and empties that array, which means each expectation sees just the events since the one
 * before.
 */
import type { Type } from '@angular/core';
import { openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import type { PaymentEntry } from '../methods/payment-records';
import type { BasePaymentSelector } from './base-payment-selector';
import { PaymentSelectorWithBigIconComponent as Grid } from './payment-selector-with-big-icon.component';
import { PaymentSelectorComponent as List } from './payment-selector.component';

/**
 * The cast lets a test name only the members it needs.
 */
const entry = (members: object) => members as PaymentEntry;
const CASH = entry({ id: 1, name: 'cash', iconName: ['cash'] });
const BANKS = entry({ id: 2, name: 'Banks', label: 'North , South', iconName: [''] });
const CHANNEL = entry({ id: 3, name: 'Coin Pay', iconName: [''], imageUrl: '/coin.png' });
const CARD = entry({ id: 3, sub: 'token1', token: 'T', cardNumber: '**** 4418' });

function show<T extends BasePaymentSelector>(type: Type<T>, supportedConfigs: PaymentEntry[]) {
  const { orders } = openBistro();
  const view = render(type, { supportedConfigs } as unknown as Partial<T>);
  const events: unknown[] = [];
  // One shared array for three outputs keeps their relative order, which separate spies would
  // lose.
  const { selected, subPaymentSelected, expansionChanged } = view.component;
  for (const output of [selected, subPaymentSelected, expansionChanged]) {
    output.subscribe((value: unknown) => events.push(value));
  }
  /** Taps, and answers what the selector has emitted. */
  const heardAfter = (text: string) => (view.tap(text), events.splice(0));
  return { ...view, orders, events, heardAfter };
}

// Both selectors emit the same three values for a plain method, but the grid folds before it
// clears the sub-payment and the list does so after.
describe.each<[string, Type<BasePaymentSelector>, unknown[]]>([
  ['the list', List, [CASH, null, false]],
  ['the grid', Grid, [CASH, false, null]],
])('%s', (_, type, plainChoice) => {
  it('reports a plain method at once, and one with sub-payments with one of them', () => {
    const { heardAfter } = show(type, [CASH, BANKS]);
    expect(heardAfter('Cash')).toEqual(plainChoice);
    // A `label` holds the choice back, so the tap on the method is silent and the tap on 'South'
    // brings the method along with it.
    expect(heardAfter('Banks')).toEqual([]);
    expect(heardAfter('South')).toEqual([BANKS, 'South', false]);
  });

  it('shows a name without a text as it is, and no picture for an empty icon', () => {
    const { texts, all } = show(type, [BANKS, CHANNEL]);
    expect(texts('[role=radio]').join()).not.toContain('payments.');
    expect(all('img').map((picture) => picture.getAttribute('src'))).toEqual(['/coin.png']);
  });

  it("folds to the host's choice, and asks to be opened again", () => {
    const { set, texts, all, heardAfter } = show(type, [CASH, BANKS]);
    set({ selectedConfig: BANKS, selectedSubPayment: 'North' });
    // Two, because the method and its sub-payment 'North' are each a checked radio.
    expect(texts('[aria-checked=true]')).toHaveLength(2);
    set({ expanded: false });
    expect(all('.head')[0].ariaExpanded).toBe('false');
    // The head asks with a single `true` and chooses nothing; opening is left to the host.
    expect(heardAfter('Banks (North)')).toEqual([true]);
  });
});

it('offers a single method in the list, but not in the grid', () => {
  expect(show(List, [CASH]).all('[role=radio]')).toHaveLength(1);
  expect(show(Grid, [CASH]).all('[role=radio]')).toHaveLength(0);
});

it('chooses a saved card without folding, and asks for its removal without choosing it', () => {
  const { component, heardAfter, all, events } = show(List, [CASH, CARD]);
  expect(heardAfter('4418')).toEqual([CARD, null]);
  component.deleteBizforestSavedCards_.subscribe((event) => events.push(event));
  all('[aria-label^=Remove]')[0].click();
  // The earlier `heardAfter` emptied the array, so a choice made by the removal button would show
  // up here beside the request.
  expect(events).toEqual([{ cardTokenConfig: CARD }]);
});

it('warns of a low balance on the row of the e-wallet, whose button tops up and chooses nothing', () => {
  const btnCallback = vi.fn();
  const texts = { paymentDesc1: 'ewallet.ewallet-desc1', btnName: 'ewallet.ewallet-top-up' };
  const view = show(List, [entry({ name: 'ewallet', button: true, btnCallback, ...texts })]);
  view.orders.order!.eqvEcreditAmt = 10;
  view.all('[action]')[0].click();
  // The action button lies beside the radio button in the row, not inside it, so its click never
  // reaches `choose`.
  expect([btnCallback.mock.calls.length, view.events]).toEqual([1, []]);
  expect(view.texts('.short')).toEqual(['HKD $ 0']);
});
