/*
 * Pins down the rules behind the member's card by calling its plain functions with small literal
 * records, without Angular. The cases cover the order of fallbacks for names, which stamps and
 * fields count, and when a tier is for sale.
 */
import { countStamps, isUpgradable, memberDetails, tierLabel } from './member-facts';

it('names the tier by its card, else by its name, else by its key', () => {
  const names = { tierName: 'Gold', tierName_zh: '金', tier: 'G' };
  const card = { name: 'Gold Card', name_zh: '金卡' };
  // One membership for each step of the fallback, the last being none at all, which gives an empty
  // label.
  const memberships = [{ ...names, memberTierPolicy: card }, names, { tier: 'G' }, null];
  expect(memberships.map((each) => tierLabel(each, 'zh'))).toEqual(['金卡', '金', 'G', '']);
});

it('counts the stamps of the cards that still collect', () => {
  const card = { enabled: true, unlimited: true, stamps: 1 };
  const cards = [
    card,
    { ...card, unlimited: false, stamps: 2 },
    { ...card, enabled: false, stamps: 4 },
    { ...card, expired: true, stamps: 8 },
    { ...card, completed: true, stamps: 16 },
  ];
  // The stamps are powers of two, so a sum tells which cards went in: 1 is the unlimited card
  // alone, 3 adds the limited one.
  expect([countStamps(cards, true), countStamps(cards, false)]).toEqual([1, 3]);
});

it('lists the registration fields that the member has filled in', () => {
  const fields = [
    { name: 'firstName', input: 'text' },
    { name: 'phone', input: 'phone' },
    { name: 'birthday', input: 'date' },
    { name: 'kavriloCardNo', input: 'text' },
    { name: 'email', input: 'email' },
  ];
  const member = {
    firstName: 'Mei',
    phone: '55120101',
    countryCode: '+852',
    birthday: '2025-03-01T00:00:00',
    extra: { kavriloCardNo: '123' },
  };
  // The first name is filled in but on the list of hidden fields, and the email has no value. The
  // card number is found in the extra values.
  expect(memberDetails(fields, member).map(({ name, data }) => [name, data])).toEqual([
    ['phone', '+852 55120101'],
    ['birthday', '3/1/2025'],
    ['kavriloCardNo', '123'],
  ]);
});

it.each([
  [{ memberTierPolicy: { id: '1' } }, true],
  [{ memberTierPolicy: { id: 3 } }, false],
  [{ memberTierPolicy: { id: 3 }, status: 'expired' }, true],
  [{}, false],
  [null, false],
])('%j has a tier to buy: %s', (membership, expected) => {
  const crm = { memberTierPolicies: [{ id: 2, purchasableForTierIds: [1, 2] }] };
  expect(isUpgradable(membership, crm)).toBe(expected);
});
