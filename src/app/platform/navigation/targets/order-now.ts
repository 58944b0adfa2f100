import type { NavigationExtras, Params } from '@angular/router';
import type { Id } from '../../../model/id';
import type { OrderMode } from '../../../model/order/order-mode';
import type { SdkBrowserOptions, SdkDeeplink } from '../../container/native/sdk-records';
import { addressOrDialogParam, paramsToObject } from '../address';
import { page, type Destination } from './destination';

export interface OrderNowRequest {
  brandId?: Id | null;
  /** Order at one store: `storeId`, else the context's store, else its default store. */
  storeMode?: boolean;
  /** Order at the context's food court. */
  courtMode?: boolean;
  /** The request comes from a screen of a wallet's mini program. */
  miniapp?: boolean;
  storeId?: Id | null;
  mode?: OrderMode | null;
  /** The table's access key. */
  key?: string | null;
  /** The table. */
  spot?: string | null;
  /** A category to open on the menu. */
  catId?: Id | null;
  isStoreHome?: boolean;
  ignoreMenuFirstFlow?: boolean;
  /** A store and mode that are already known open the menu only in the menu-first flow. */
  checkMenuFirstEvenConfirmed?: boolean;
  /** Asks the directory to pick the only store by itself. */
  autoSelectSingleStore?: boolean;
  replaceUrl?: boolean;
  /** Handed to the ordering web app when it opens in the container. */
  sdkDeeplinkParams?: SdkDeeplink;
}

/** What routing reads of the global context. */
export interface RoutingContext {
  brandId?: Id | null;
  groupId?: Id | null;
  courtId?: Id | null;
  storeId?: Id | null;
  defaultStoreId?: Id | null;
  defaultStoreMode?: OrderMode | null;
  singleStore?: boolean;
  brand?: { modes?: OrderMode[]; orderModeSelection?: string } | null;
  store?: { modes?: OrderMode[] } | null;
  court?: { closed?: boolean } | null;
}

/** Everything beside the request that decides where ordering begins. */
export interface OrderNowSituation {
  context: RoutingContext;
  address: string;
  isApp: boolean;
  isMobile: boolean;
  /** Dining in is for hotel guests, whose room is their table. */
  needsHotelRoom: boolean;
  /** The room that the guest has proved to be his. */
  hotelRoom?: { room?: string | number } | null;
  isCourtOpen: boolean;
}

export interface OrderNowPlan extends Destination {
  /** When present, the host app's container is offered the request first. */
  container?: SdkBrowserOptions;
}

export const STORE_MODES: OrderMode[] = ['takeaway', 'dinein'];
export const BRAND_MODES: OrderMode[] = ['takeaway', 'dinein', 'delivery'];

/** The menu's address names store and mode in its path; the query must not contradict it. */
const MENU_QUERY = { back: true, mode: null, storeId: null };

export function filterModes(modes: readonly OrderMode[] | null | undefined, allowed: string[]) {
  return modes?.filter((mode) => allowed.includes(mode)) ?? [];
}

/** The guest sees the menu first, and chooses mode and store later. */
export function isMenuFirstFlow({ brand }: RoutingContext): boolean {
  return !!brand?.orderModeSelection && brand.orderModeSelection !== 'beforeMenu';
}

export function isCourtRequest({ storeMode, miniapp, courtMode }: OrderNowRequest): boolean {
  return !storeMode && !miniapp && !!courtMode;
}

/** Decides where a tap on "order now" leads. */
export function planOrderNow(request: OrderNowRequest, now: OrderNowSituation): OrderNowPlan {
  if (request.storeMode) return planStore(request, now);
  if (request.miniapp) return planMiniProgram(request, now.context);
  if (request.courtMode) return planCourt(now);
  return planBrandMenu(request, now) ?? planBrandDirectory(request, now);
}

function planStore(request: OrderNowRequest, now: OrderNowSituation): OrderNowPlan {
  const { context } = now;
  const { key, spot, catId } = request;
  const storeId = storeOf(request, context);
  const modes = filterModes(context.store?.modes, STORE_MODES);

  if (request.mode) return planConfirmedMenu(request, now, request.mode, { overrideMode: null });

  const mode = isMenuFirstFlow(context) && !request.ignoreMenuFirstFlow && presetMode(context);
  if (mode) {
    const confirmedMode = modes.length === 1 ? null : false;
    const query = { confirmedMode, key, spot, ...MENU_QUERY, catId, overrideMode: null };
    return {
      ...page(menuPath(storeId, mode), query),
      container: { storeId, mode, deeplink: deeplinkOf(request) },
    };
  }
  if (modes.length === 1) return planConfirmedMenu(request, now, modes[0]);
  return { ...picker(`popup/store/${storeId ?? ''}`), container: directoryInContainer(request) };
}

/** The mode in which the menu opens before the guest has chosen one. */
function presetMode({ store, defaultStoreMode }: RoutingContext): OrderMode | null | undefined {
  if (!store) return defaultStoreMode;
  const modes = filterModes(store.modes, STORE_MODES);
  return modes.find((mode) => mode === defaultStoreMode) ?? modes[0];
}

function planConfirmedMenu(
  request: OrderNowRequest,
  now: OrderNowSituation,
  mode: OrderMode,
  moreQuery: Params = {},
): OrderNowPlan {
  const inRoom = now.needsHotelRoom && mode === 'dinein';
  if (inRoom && !now.hotelRoom) return picker('directory/hotel-room-dining-auth');

  const { key, catId } = request;
  const spot = inRoom ? now.hotelRoom?.room?.toString() : request.spot;
  const storeId = storeOf(request, now.context);
  return {
    ...page(menuPath(storeId, mode), { key, spot, ...MENU_QUERY, catId, ...moreQuery }),
    container: {
      toDineinSpot: mode === 'dinein',
      storeId,
      mode,
      spot: spot ?? '',
      key: key ?? '',
      deeplink: deeplinkOf(request),
    },
  };
}

function planMiniProgram(request: OrderNowRequest, context: RoutingContext): OrderNowPlan {
  if (context.singleStore || request.storeId || request.isStoreHome) {
    const mode = request.mode || context.defaultStoreMode;
    return page(menuPath(storeOf(request, context), mode), { back: true });
  }
  const queryParams = { back: true, mode: request.mode, storeId: null };
  return picker(directoryPath(request, context), { queryParams });
}

function planCourt({ context, isCourtOpen }: OrderNowSituation): OrderNowPlan {
  const courtId = context.courtId ?? '';
  const noService = (code: string) => page(`order/court/${courtId}/no-service`, { code });
  if (context.court?.closed) return noService('courtClosed');
  return isCourtOpen ? picker(`directory/court/${courtId}`) : noService('courtOpeninghours');
}

/** The menu of the store in the address or of the default store, when it may open unasked. */
function planBrandMenu(request: OrderNowRequest, now: OrderNowSituation): OrderNowPlan | null {
  const { context, address } = now;
  const queriedStore = paramsToObject(address)['storeId'];
  const storeId = queriedStore || context.defaultStoreId;
  const mode = request.mode || context.defaultStoreMode;
  const alreadyChosen = queriedStore && request.mode && !request.checkMenuFirstEvenConfirmed;
  const opens = !request.ignoreMenuFirstFlow && (isMenuFirstFlow(context) || alreadyChosen);
  if (!opens || !storeId || !mode) return null;

  const modes = filterModes(context.brand?.modes, BRAND_MODES);
  const justLooking = mode === 'view';
  const modeIsClear = justLooking || request.mode || (modes.length === 1 && modes[0] === mode);
  const storeIsClear =
    justLooking || context.singleStore || addressOrDialogParam(address, 'storeId');
  const query = {
    confirmedMode: modeIsClear ? null : false,
    confirmedStore: storeIsClear ? null : false,
    brandId: request.brandId,
    catId: request.catId,
    ...MENU_QUERY,
    overrideMode: null,
  };
  return {
    ...page(menuPath(storeId, mode), query, { replaceUrl: !!request.replaceUrl }),
    container: { storeId, mode, deeplink: deeplinkOf(request) },
  };
}

function planBrandDirectory(request: OrderNowRequest, now: OrderNowSituation): OrderNowPlan {
  const { brandId, catId, mode, autoSelectSingleStore, replaceUrl } = request;
  const container = directoryInContainer(request);
  const queryParams = {
    brandId,
    catId,
    mode,
    ...(autoSelectSingleStore && { autoSelectSingleStore }),
    ...((now.isApp || now.isMobile) && { back: true }),
  };
  return !now.isApp && now.isMobile
    ? { ...page(`crm/brand/${now.context.brandId ?? ''}/directory`, queryParams), container }
    : { ...picker(directoryPath(request, now.context), { queryParams, replaceUrl }), container };
}

/** A dialog of the directory, told to keep the page below it in the history. */
function picker(path: string, extras: NavigationExtras = {}): Destination {
  return { via: 'dialog', path, extras, input: { noReplaceUrl: true } };
}

function directoryInContainer(request: OrderNowRequest): SdkBrowserOptions {
  const { mode, key, spot } = request;
  return { toBrandDirectory: true, mode, key, spot, deeplink: deeplinkOf(request) };
}

function deeplinkOf(request: OrderNowRequest): SdkDeeplink {
  return request.sdkDeeplinkParams ?? {};
}

function storeOf(request: OrderNowRequest, context: RoutingContext): Id | null | undefined {
  return request.storeId || context.storeId || context.defaultStoreId;
}

function directoryPath(request: OrderNowRequest, context: RoutingContext): string {
  return `directory/brand/${request.brandId || context.brandId || ''}`;
}

function menuPath(storeId: Id | null | undefined, mode: OrderMode | null | undefined): string {
  return `/order/store/${storeId ?? ''}/mode/${mode ?? ''}`;
}
