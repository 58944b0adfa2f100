import type { OrderMode } from '../../../model/order/order-mode';
import { servesMode } from '../../../model/rules/time/menu-util';
import { Store } from '../../../model/store/store';
import type { Period, PeriodWindow } from '../../../model/time/period';
import { MINUTE } from '../../../util/time/clock-text';

const ADVANCE_ORDER_FEATURES = [
  'takeaway-advance-order',
  'dinein-advance-order',
  'delivery-advance-order',
];

/** Who wants to order, how and when. */
export interface ServiceRequest {
  mode: OrderMode;
  /** The order time, on the store's clock. */
  time: number;
  asap: boolean;
  /** The minutes from the order time until the order would be ready. */
  leadMinutes: number;
  signedIn: boolean;
  /** The guest only looks at the menu. */
  viewMode: boolean;
  cutOffTime: number;
  timeCutoffMode: readonly OrderMode[];
  canAdvanceOrder: boolean;
  /** The available categories have been worked out, and there are none. */
  nothingAvailable: boolean;
}

export interface ServiceDecision {
  /** "ok", or why the store cannot take the order. */
  code: string;
  /** The guest may not even look at the menu. */
  hidesMenu?: boolean;
  /** Another time would help, and can be chosen. */
  promptsForTime?: boolean;
  stoppedPeriod?: Period;
  /** When the mode is served. */
  servicePeriod?: PeriodWindow[];
}

/** Whether the store can take the order. The first reason against it counts. */
export function decideService(store: Store, request: ServiceRequest): ServiceDecision {
  const { mode, time } = request;
  const refusal = refusalOf(store, request);
  if (refusal) return { code: refusal, hidesMenu: true };
  if (isClosed(store, request)) return { code: 'closed' };

  const canOrderAhead =
    request.canAdvanceOrder && ADVANCE_ORDER_FEATURES.some((name) => Store.hasFeature(store, name));
  const outsideHours = {
    code: request.asap ? 'openinghours' : 'openinghoursWithAdvanceOrder',
    promptsForTime: canOrderAhead,
  };
  if (!Store.isOpeningHours(store, time + request.leadMinutes * MINUTE)) return outsideHours;
  const [stopped, stoppedPeriod] = Store.stoppedPreOrder(store, time);
  if (stopped) return { ...outsideHours, stoppedPeriod };

  if (request.nothingAvailable) return { code: emptyMenuCode(store) };
  if (checkModeWithinCurrentPeiodMode(store, mode, time)) return { code: 'ok' };
  const servicePeriod = Store.getAllPeriodOfMode(store, mode);
  const promptsForTime = canOrderAhead && servicePeriod.length > 0;
  return { code: 'modeUnavailable', servicePeriod, promptsForTime };
}

/** Whether a menu period of that time serves the mode. */
function checkModeWithinCurrentPeiodMode(store: Store, mode: OrderMode, time: number): boolean {
  const serves = ({ modes }: Period) => !modes?.length || servesMode(modes, mode);
  return mode === 'view' || Store.checkTimeWithinPeriods(store, time).some(serves);
}

/** Why no category is available: none is served now, or there is none at all. */
export function emptyMenuCode(store?: Store | null): string {
  return store?.menu?.categories?.length ? 'periodUnavailable' : 'menu';
}

/** Why the guest's table takes no more orders; nothing while it does. */
export function tableRefusal(
  table: { status?: string; expire?: number } | undefined,
  now: number,
): string | undefined {
  if (table?.status === 'closed') return 'spotClosed';
  return table?.expire && table.expire < now ? 'sessionExpired' : undefined;
}

function refusalOf(store: Store, { mode, signedIn, viewMode }: ServiceRequest): string | undefined {
  if (store.extra?.['needlogin'] && !signedIn) return 'needLogin';
  if (viewMode) return undefined;
  if (!store.modes?.includes(mode)) return 'modeNotSupported';
  return store.suspended?.includes(mode) ? 'modeSuspended' : undefined;
}

function isClosed(store: Store, { mode, time, cutOffTime, timeCutoffMode }: ServiceRequest) {
  const isCutOff =
    timeCutoffMode.includes(mode) && !Store.isStoreActiveForOrder(store, time, cutOffTime);
  return !!store.closed || !!store.suspended?.includes('byod') || isCutOff;
}
