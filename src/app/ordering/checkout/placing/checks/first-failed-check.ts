import type { DeliveryAddress } from '../../../../core/context/directory/directory-state';
import { type Id, sameId } from '../../../../model/id';

export interface AddOnFacts {
  /** The cart holds add-ons, and without them it is below their minimum. */
  addOnsBelowMinimum: boolean;
  addOnsOverLimit: boolean;
}

/** How things stand at a press of the button. */
export interface PressFacts extends AddOnFacts {
  /** The brand serves members only. */
  lacksMember: boolean;
  isAddressIncomplete: boolean;
  orderStoreId?: Id;
  chosenStoreId?: Id | null;
  isEShop: boolean;
  isEditing: boolean;
  hasContent: boolean;
  isTimedOut: boolean;
  hasInvalidItems: boolean;
  hasOnlyExtras: boolean;
  /** Since it left the cart, the order may have been changed in place, or got an add-on. */
  isOutsideLimits: boolean;
  looksDisabled: boolean;
  awaitsPoints: boolean;
  isPaymentValid: boolean;
  awaitsPickupMethod: boolean;
  awaitsPickupPoint: boolean;
  lacksReceiptEmail: boolean;
  chargeAmount: number;
  isPaymentFree: boolean;
  hasTickedAll: boolean;
}

/** How things stand when a charge is ready. A press asks for this, too, before there is one. */
export interface PostFacts extends AddOnFacts {
  lacksTable: boolean;
  /** The fields that the address must have, where the guest has put it on a map. */
  addressFields?: { name?: string; required?: boolean; autofill?: boolean }[];
  address?: DeliveryAddress | null;
}

const ADD_ON_CHECKS = {
  addOnMinimum: (facts: AddOnFacts) => facts.addOnsBelowMinimum,
  addOnLimit: (facts: AddOnFacts) => facts.addOnsOverLimit,
};

/** Each check says whether it fails. They are tried in this order. */
export const PRESS_CHECKS = {
  signIn: (facts) => facts.lacksMember,
  addressForm: (facts) => facts.isAddressIncomplete,
  store: (facts) => !facts.isEShop && !sameId(facts.orderStoreId, facts.chosenStoreId),
  editing: (facts) => facts.isEditing,
  content: (facts) => !facts.hasContent,
  timer: (facts) => facts.isTimedOut,
  availability: (facts) => facts.hasInvalidItems,
  mainItem: (facts) => facts.hasOnlyExtras,
  limits: (facts) => facts.isOutsideLimits,
  ...ADD_ON_CHECKS,
  // A button that is grey for any other reason, such as a failed pricing, stops nothing.
  points: (facts) => facts.looksDisabled && facts.awaitsPoints,
  payment: (facts) => facts.looksDisabled && !facts.isPaymentValid,
  pickupMethod: (facts) => facts.awaitsPickupMethod,
  pickupPoint: (facts) => facts.awaitsPickupPoint,
  receiptEmail: (facts) => facts.lacksReceiptEmail,
  amount: (facts) => facts.chargeAmount <= 0 && !facts.isPaymentFree,
  ticks: (facts) => !facts.hasTickedAll,
} satisfies Record<string, (facts: PressFacts) => boolean>;

export const POST_CHECKS = {
  ...ADD_ON_CHECKS,
  table: (facts) => facts.lacksTable,
  addressDetails: (facts) => lacksAddressDetails(facts),
} satisfies Record<string, (facts: PostFacts) => boolean>;

export type CheckName = keyof typeof PRESS_CHECKS | keyof typeof POST_CHECKS;

export function firstFailedCheck<Name extends CheckName, Facts>(
  checks: Record<Name, (facts: Facts) => boolean>,
  facts: Facts,
): Name | undefined {
  return (Object.keys(checks) as Name[]).find((name) => checks[name](facts));
}

function lacksAddressDetails({ addressFields = [], address }: PostFacts): boolean {
  const typed = addressFields.filter(({ name, autofill }) => name && !autofill);
  if (!typed.length) return false;
  return (
    !address || typed.some(({ name = '', required }) => required && (address[name] ?? '') === '')
  );
}
