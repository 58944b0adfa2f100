/* What the fields of the mode bar say. */
import type { DirectoryState } from '../../../../core/context/directory/directory-state';
import type { OrderMode } from '../../../../model/order/order-mode';
import type { Slot } from '../../../../model/time/slot';

/** The two lines of a field; either may be missing. */
export type Lines = [first?: string | number | null, second?: string | null];

type Translate = (key: string) => string;

export interface PlaceFacts {
  modeConfirmed: boolean;
  storeConfirmed: boolean;
  /** An e-shop has one way to order, which is not named. */
  eShop: boolean;
  /** The mode in the page's address, and that of the running order. */
  pageMode?: OrderMode | null;
  orderMode?: OrderMode | null;
  /** The mode of the guest's selection in the directory. */
  selectedMode?: OrderMode | null;
  storeName: string;
  /** The delivery address; null while the guest has still to choose one. */
  address: string | null;
  /** The store or the address that a catering order goes to. */
  cateringPlace?: string;
}

const MODES_AT_THE_STORE = ['takeaway', 'dinein', 'preorder'];

/** How and where the order is served, or what is still to choose. */
export function modeAndPlaceLines(facts: PlaceFacts, translate: Translate): Lines {
  const { modeConfirmed, storeConfirmed, selectedMode, storeName, address } = facts;
  const nameOf = (mode?: OrderMode | null) => mode && translate(`byod.modes.${mode}`);
  const addressPrompt = () => translate('byod.components.mode-selector.please-select-address');

  if (!storeConfirmed) {
    return modeConfirmed
      ? [nameOf(facts.orderMode), translate('byod.components.mode-selector.please-select-store')]
      : [null, translate('byod.components.mode-selector.please-select-mode-and-store')];
  }
  if (!modeConfirmed) {
    const prompt = translate('byod.components.mode-selector.please-select-mode');
    if (selectedMode !== 'delivery') return [prompt, storeName];
    return [prompt, address === null ? addressPrompt() : null];
  }

  const mode = facts.eShop ? null : nameOf(facts.pageMode);
  if (selectedMode === 'catering') return [mode, facts.cateringPlace];
  if (selectedMode === 'delivery') return [mode, address ?? addressPrompt()];
  return [mode, MODES_AT_THE_STORE.includes(selectedMode ?? '') ? storeName : null];
}

/** The date and time of the earliest slot, or the time that the guest has scheduled. */
export function scheduleLines(
  state: DirectoryState | null,
  earliest?: Partial<Slot> | null,
): Lines {
  return state?.asap ? [earliest?.startDate, earliest?.startTime] : [state?.humanScheduleTime];
}

/** As `scheduleLines`, but catering must be scheduled and a delivery names its arrival. */
export function timeLines(
  state: DirectoryState | null,
  earliest: Partial<Slot> | null | undefined,
  translate: Translate,
): Lines {
  if (state?.mode === 'catering' && state.asap) {
    return [translate('byod.pages.checkout-page.select-time')];
  }
  if (state?.mode === 'delivery' && !state.asap) return [state.expectedDeliveryTime];
  return scheduleLines(state, earliest);
}
