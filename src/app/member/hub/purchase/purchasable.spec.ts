/*
 * Checks which tiers are on offer, given the tier a member holds and its status.
 */
import { purchasableTiers } from './purchasable';

const BASIC = { id: 1, purchasableForTierIds: [] };
/**
 * The text `'1'` has to match BASIC's numeric id, and the 2 sells GOLD to its own holders, which
 * makes it renewable.
 */
const GOLD = { id: 2, purchasableForTierIds: ['1', 2] };
const JADE = { id: 3, purchasableForTierIds: [2] };
const crm = { memberTierPolicies: [BASIC, GOLD, JADE] } as never;

it.each([
  ['a holder of the lowest', { memberTierPolicy: BASIC }, [2]],
  ['a holder whose tier still runs', { memberTierPolicy: GOLD, status: 'active' }, [3]],
  ['a holder whose tier has expired', { memberTierPolicy: GOLD, status: 'expired' }, [2, 3]],
  ['a member without a tier', {}, []],
  ['nobody', null, []],
])('offers %s: %j', (_, membership, ids) => {
  expect(purchasableTiers(membership, crm).map(({ id }) => id)).toEqual(ids);
});
