import {
  firstFailedCheck,
  POST_CHECKS,
  type PostFacts,
  PRESS_CHECKS,
  type PressFacts,
} from './first-failed-check';

const READY = {
  orderStoreId: 5,
  chosenStoreId: '5',
  hasContent: true,
  isPaymentValid: true,
  chargeAmount: 10,
  hasTickedAll: true,
} as PressFacts;

describe('firstFailedCheck', () => {
  it.each<[Partial<PressFacts>, string | undefined]>([
    [{}, undefined],
    [{ lacksMember: true, isAddressIncomplete: true }, 'signIn'],
    [{ chosenStoreId: 6, isEditing: true }, 'store'],
    [{ chosenStoreId: 6, isEditing: true, isEShop: true }, 'editing'],
    [{ isTimedOut: true, hasInvalidItems: true }, 'timer'],
    [{ hasOnlyExtras: true, addOnsBelowMinimum: true }, 'mainItem'],
    [{ isOutsideLimits: true, addOnsOverLimit: true }, 'limits'],
    [{ looksDisabled: true, awaitsPoints: true, isPaymentValid: false }, 'points'],
    [{ looksDisabled: true }, undefined],
    [{ awaitsPickupMethod: true, isPaymentValid: false }, 'pickupMethod'],
    [{ chargeAmount: 0, hasTickedAll: false }, 'amount'],
    [{ chargeAmount: 0, hasTickedAll: false, isPaymentFree: true }, 'ticks'],
  ])('stops a press with %j at: %s', (facts, check) => {
    expect(firstFailedCheck(PRESS_CHECKS, { ...READY, ...facts })).toBe(check);
  });

  const floor = { name: 'floor', required: true };

  it.each<[Partial<PostFacts>, string | undefined]>([
    [{ addOnsOverLimit: true, lacksTable: true }, 'addOnLimit'],
    [{ addressFields: [floor], address: { floor: '' } }, 'addressDetails'],
    [{ addressFields: [floor], address: { floor: 0 } }, undefined],
    [{ addressFields: [{ ...floor, autofill: true }], address: {} }, undefined],
    [{ addressFields: [{ name: 'note' }], address: null }, 'addressDetails'],
  ])('stops a post with %j at: %s', (facts, check) => {
    expect(firstFailedCheck(POST_CHECKS, facts as PostFacts)).toBe(check);
  });
});
