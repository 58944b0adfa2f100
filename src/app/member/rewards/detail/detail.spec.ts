/*
 * Pins down which buttons a detail page offers, in which order and which of them are disabled,
 * then which picture a variant picks and where "use" leads. The button tests go through buttonsOf,
 * which turns the list into one string, so that a table row compares presence, order and state at
 * once. The settings there are defaults that a row can override.
 */
import type { OfferInput } from '../common/records';
import { type DetailFacts, detailButtons } from './detail-buttons';
import { APP_DETAIL, WEB_DETAIL } from './detail-variants';
import { type UseSituation, whereUseLeads } from './where-use-leads';

const NOW = Date.parse('2026-01-05T13:00+08:00');
const offer = { id: 71, qrcode: 'c' };
const till: DetailFacts['reward'] = { id: 7, discount: { modes: ['dinein'], channels: ['pos'] } };
const active = { type: 'active', offer, reward: { id: 7 } } as const;

/** A disabled one stands in brackets. */
function buttonsOf(actions: typeof WEB_DETAIL.wide, more: Partial<DetailFacts>): string {
  const settings = { showsScan: true, showsOrdering: true, showsUseAlways: false };
  const buttons = detailButtons(actions, { todayTime: NOW, ...settings, ...more });
  return buttons.map(({ action, disabled }) => (disabled ? `(${action})` : action)).join(' ');
}

// The reward's start is compared with todayTime, but the coupon's start with the system clock.
// Both have to be NOW for a start of NOW + 1 to count as still to come.
beforeEach(() => void vi.setSystemTime(NOW));

// A coupon that starts later disables "scan" and "order" but not "use"; a reward that starts later
// disables the three of them. Empty lists of modes and channels count as till-only, because
// every() is true for an empty array, while a missing list does not.
it.each<[string, Partial<DetailFacts>, wide: string, narrow: string]>([
  ['a coupon', active, 'scan order use', 'scan use'],
  [
    'one that starts tomorrow',
    { ...active, offer: { ...offer, start: NOW + 1 } },
    '(scan) (order) use',
    '(scan) use',
  ],
  [
    'one whose reward starts tomorrow',
    { ...active, reward: { id: 7, start: NOW + 1 } },
    '(scan) (order) (use)',
    '(scan) (use)',
  ],
  ['one for the till', { ...active, reward: till }, 'scan order', 'scan'],
  [
    'one for the till, by setting',
    { ...active, reward: till, showsUseAlways: true },
    'scan order use',
    'scan use',
  ],
  [
    'one for no mode and channel',
    { ...active, reward: { id: 7, discount: { modes: [], channels: [] } } },
    'scan order',
    'scan',
  ],
  [
    'one without modes',
    { ...active, reward: { id: 7, discount: { channels: ['pos'] } } },
    'scan order use',
    'scan use',
  ],
  ['one without a code', { ...active, offer: { id: 71 } }, 'order use', 'use'],
  ['a used one', { ...active, type: 'used', showsOrdering: false }, 'scan', 'scan'],
  [
    'a reward',
    { type: 'redeemable', reward: { id: 7, cost: 80 }, usablePoints: 80 },
    'redeem',
    'redeem',
  ],
  [
    'a reward that costs too much',
    { type: 'redeemable', reward: { id: 7, cost: 80 }, usablePoints: 79 },
    '(redeem)',
    '(redeem)',
  ],
  ['a free reward', { type: 'redeemable', reward: { id: 7, cost: 0 } }, 'redeem', 'redeem'],
  ['nothing', {}, '', ''],
])('offers for %s', (_, facts, wide, narrow) => {
  expect(buttonsOf(WEB_DETAIL.wide, facts)).toBe(wide);
  expect(buttonsOf(WEB_DETAIL.narrow, facts)).toBe(narrow);
});

// The narrow form in the app has no entry for "order", so that button is absent although the
// setting allows it.
it('has its own order in the app', () => {
  expect(buttonsOf(APP_DETAIL.wide, active)).toBe('use scan order');
  expect(buttonsOf(APP_DETAIL.narrow, active)).toBe('scan use');
});

it('looks for a picture in the order of the variant', () => {
  const picture = (url?: string, url_zh?: string) => ({
    id: 1,
    images: { default: { url, url_zh } },
  });
  // The web goes record by record: the coupon's url is empty, so its url_zh, 'own-zh', wins before
  // the reward is looked at. The app tries the url of both records first and finds 'b'.
  const input: OfferInput = {
    offer: { id: 1, reward: picture('', 'own-zh') },
    reward: picture('b'),
  };
  expect([WEB_DETAIL, APP_DETAIL].map((variant) => variant.picture(input))).toEqual([
    'own-zh',
    'b',
  ]);
});

// A selected store, 5, goes before storeId 6. An unconfirmed store leads to the directory unless
// the menu comes first, and store 30 leads there even then, because it equals the shopId '30'
// although one is a number and the other a string.
it.each<[string, Partial<UseSituation>]>([
  ['single-store', { isSingleStore: true, storeId: 6 }],
  ['directory', {}],
  ['5 takeaway', { selectedStoreId: 5, storeId: 6 }],
  ['6 dinein', { storeId: '6', mode: 'dinein' }],
  ['directory', { storeId: 6, isConfirmed: false }],
  ['6 takeaway', { storeId: 6, isConfirmed: false, isMenuFirst: true }],
  ['directory', { storeId: 30, isMenuFirst: true }],
])('"use" leads to %s with %j', (target, more) => {
  const usual = { isSingleStore: false, isMenuFirst: false, isConfirmed: true, shopId: '30' };
  const found = whereUseLeads({ ...usual, defaultMode: 'takeaway', ...more });
  expect(found.to === 'menu' ? `${found.storeId} ${found.mode}` : found.to).toBe(target);
});
