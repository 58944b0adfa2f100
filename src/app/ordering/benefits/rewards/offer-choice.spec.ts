/*
 * Checks the two steps behind the reward dialog: sorting a member's coupons into usable and
 * unusable, and turning taps into the offers that the order is to use. Offers have one-letter ids,
 * so that a list reads as a word and its order is checked too. The choice is driven as the dialog
 * would: built from the held offers, shown the lists, then tapped.
 */
import { Data } from '../../../model/data';
import { Offer } from '../../../model/order/offer';
import { type ChoiceKind, OfferChoice } from './offer-choice';
import { filterRewards, type OfferLists } from './offer-lists';

const offer = (id: string, discount: object = {}, more: object = {}) =>
  Data.toData(Offer, { id, reward: { discount }, ...more });
const ids = (offers: readonly Offer[]) => offers.map(({ id }) => id).join('');
const idsOf = ({ available, unavailable }: OfferLists) => [ids(available), ids(unavailable)];

describe("a member's coupons", () => {
  // At time 100, "x" has expired and "b" is in its last moment; "x" and the used "u" appear in
  // neither list. Store "5" as text matches the number 5.
  const coupons = [
    offer('a', {}, { start: 1 }),
    offer('b', { modes: ['takeaway'], enabledStoreIds: ['5'] }, { start: 2, expire: 100 }),
    offer('c', { modes: ['delivery'] }),
    offer('d', { modes: [], enabledStoreIds: [6] }, { start: 3 }),
    offer('u', {}, { used: true }),
    offer('x', {}, { expire: 99 }),
  ];
  const takeaway = { mode: 'takeaway' as const, storeId: 5 };

  // Newest first goes by start within each list; "c" has none and comes last.
  it.each([
    ['by mode and store', takeaway, false, ['ab', 'cd']],
    ['with the newest first', takeaway, true, ['ba', 'dc']],
    ['as unusable before a mode is chosen', null, false, ['', 'abcd']],
  ])('are sorted %s', (_, selection, newestFirst, lists) => {
    expect(idsOf(filterRewards(coupons, { time: 100, selection }, newestFirst))).toEqual(lists);
  });
});

describe('the choice in the reward dialog', () => {
  const offers: Record<string, Offer> = {
    a: offer('a', { discountGroupId: 1 }),
    b: offer('b', { discountGroupId: 1 }),
    c: offer('c'),
    k: offer('k', {}, { source: 'kavrilo' }),
    z: offer('z'),
  };
  const pick = (letters: string) => [...letters].map((id) => offers[id]);
  const lists = { available: pick('abck'), unavailable: pick('z') };

  function choose(kind: ChoiceKind, held: string, taps = '') {
    const choice = new OfferChoice(kind, pick(held));
    // Must come before the taps: only offers seen as available can be answered, and this makes the
    // first held offer the current one.
    choice.show(lists);
    const rivals = pick(taps).flatMap((tapped) => choice.tap(tapped) ?? []);
    return { choice, rivals };
  }

  // An answer of null means that nothing can be confirmed, while an empty one can be: it gives up
  // all that was held. In "oneMore", taps on "b" and "k" add just "k", the last. Holding "za"
  // answers "a", since "z" was never available. In "several", the tap on "a" unmarks it, which
  // frees its group for "b".
  it.each<[ChoiceKind, string, string, string | null, string]>([
    ['one', '', '', null, ''],
    ['one', 'a', 'c', 'c', ''],
    ['one', 'a', 'a', null, ''],
    ['oneMore', 'ca', '', 'ca', ''],
    ['oneMore', 'ca', 'bk', 'cak', ''],
    ['oneMore', 'ca', 'kk', null, ''],
    ['oneMore', 'za', '', 'a', 'z'],
    ['several', 'c', 'a', 'ca', ''],
    ['several', 'ac', 'ab', 'cb', 'a'],
    ['several', 'a', 'a', '', 'a'],
  ])('"%s", holding "%s", after taps on "%s" answers %j', (kind, held, taps, answer, dropped) => {
    const { choice } = choose(kind, held, taps);
    expect(choice.canConfirm ? ids(choice.answer) : null).toBe(answer);
    expect(ids(choice.dropped)).toBe(dropped);
  });

  // "a" and "b" share group 1, so the tap returns "a" as the rival and leaves the marks alone.
  it('does not mark a second coupon of one group', () => {
    const { choice, rivals } = choose('several', 'a', 'b');
    expect([ids(rivals), ids(choice.answer)]).toEqual(['a', 'a']);
  });

  // "a" is held, so "oneMore" hides it from the lists; "k" goes to the partner by its source.
  it("keeps the partner's offers apart, and does not offer again what the order uses", () => {
    const { own, partner } = choose('oneMore', 'a').choice.lists;
    expect([idsOf(own), idsOf(partner)]).toEqual([
      ['bc', 'z'],
      ['k', ''],
    ]);
  });
});
