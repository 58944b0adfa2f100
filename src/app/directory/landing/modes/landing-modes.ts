import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import { filterModes } from '../../../platform/navigation/targets/order-now';

const COURT_MODES: OrderMode[] = ['takeaway', 'delivery', 'dinein'];
const CATERING_MODES: OrderMode[] = ['takeaway', 'delivery'];

/** What the stores of a food court offer between them. */
export function courtModes(stores: readonly Pick<Store, 'modes'>[] = []): OrderMode[] {
  return [...new Set(stores.flatMap(({ modes }) => filterModes(modes, COURT_MODES)))];
}

/** How a catering order can reach its guests. */
export function cateringModes(pickupModes?: readonly OrderMode[] | null): OrderMode[] {
  return [...(pickupModes?.length ? pickupModes : CATERING_MODES)];
}

/** Why the page was opened, and what is known of the guest's wish. */
export interface Visit {
  /** The modes that are offered. */
  modes: readonly OrderMode[];
  /** The order on its way is one of catering. */
  isCatering?: boolean;
  /** "changeLoc" is about the selection that the guest has made already. */
  action?: string | null;
  /** The mode of that selection, and whether the guest has chosen it themselves. */
  saved?: OrderMode | null;
  isConfirmed?: boolean;
  /** What the link asks for. */
  asked?: OrderMode | null;
  /** The page may show a mode that it does not offer. */
  takesAny?: boolean;
  /** The brand's own first choice. It stands in for every choice that the page makes by itself. */
  preselected?: OrderMode | null;
}

export interface FirstMode {
  mode?: OrderMode;
  /** What the page has chosen by itself, for the statistics. */
  picked?: OrderMode;
}

/** The mode with which the page begins. */
export function firstMode(visit: Visit): FirstMode {
  const { modes, isCatering, action, saved, isConfirmed, asked, takesAny, preselected } = visit;
  const pick = (picked: OrderMode | undefined) => ({ mode: preselected || picked, picked });
  if (isCatering) return pick(modes[0]);
  if (action === 'changeLoc') {
    if (!saved || !modes.includes(saved)) return pick(modes[0]);
    return isConfirmed ? { mode: saved } : pick(saved);
  }
  return asked && (takesAny || modes.includes(asked)) ? { mode: asked } : pick(modes[0]);
}
