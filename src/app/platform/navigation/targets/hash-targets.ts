/*
 * Turns configured targets into navigation. Two tables map names to functions that share one
 * argument, the TargetCall. Such a function either calls the RoutingService directly or gathers an
 * order request from the address, the context and, for app links, the link's parameters, and hands
 * it to the OrderNowService. Plain paths and `modal:` targets take another way: `menuDestination`
 * only describes where they lead and leaves the navigation to its caller.
 */
import type { Params } from '@angular/router';
import type { SubscribeService } from '../../../core/context/bus/subscribe.service';
import type { OrderMode } from '../../../model/order/order-mode';
import { addressOrDialogParam, paramsToObject, pathOf } from '../address';
import type { RoutingService } from '../routing.service';
import type { Destination } from './destination';
import { isHome } from './home';
import type { OrderNowRequest } from './order-now';
import type { OrderNowService } from './order-now.service';

/** What a target such as "#ordering" is followed with. */
export interface TargetCall {
  routing: RoutingService;
  ordering: OrderNowService;
  context: SubscribeService;
  /**
   * Decides which of its two paths `brandPage` takes.
   */
  isApp: boolean;
  /** The address at which the guest tapped. */
  address: string;
  /** The parameters of an app link. */
  params: Params;
}

type Target = (call: TargetCall) => void;

/**
 * A Map answers only for its own entries. In a plain object, a target called `constructor` would
 * find an inherited function.
 */
const targets = (table: Record<string, Target>): ReadonlyMap<string, Target> =>
  new Map(Object.entries(table));

/** The targets of menu items, tabs and footer entries. */
export const MENU_TARGETS = targets({
  '#login': ({ routing }) => routing.goLogin(),
  '#home': ({ routing, address }) => {
    // At `/home/brand/1` a tap on the home item changes nothing.
    if (!isHome(address)) routing.goHome(address);
  },
  '#crmHome': ({ routing }) => routing.goCrmHome(),
  '#ordering': (call) => call.ordering.orderNowHandle(orderingFromMenu(call)),
  '#orderHistory': openOrderHistory,
  '#hotelRoomCheckout': ({ routing }) => routing.navigateModal('directory/hotel-room-checkout'),
});

/** The targets of banners and ads. They spell the order history differently from the menus. */
export const APP_LINK_TARGETS = targets({
  '#home': ({ routing }) => routing.goHome(),
  '#login': ({ routing }) => routing.goLogin(),
  '#completeProfile': completeProfile,
  '#ordering': (call) => call.ordering.orderNowHandle(orderingFromAppLink(call)),
  '#orderhistory': openOrderHistory,
  '#referral': brandPage('app/membership/brand/@/referral'),
  '#news': brandPage('app/news/brand/@'),
  '#membership': brandPage('app/membership/brand/@'),
  '#membershipHub': brandPage(
    'app/membership/brand/@/membershipHub',
    'crm/brand/@/membership/membershiphub',
  ),
  '#inbox': brandPage('app/inbox/brand/@'),
  '#settings': brandPage('app/settings/brand/@'),
  '#rewards': (call) => brandPage('app/rewards/brand/@')(call, call.params),
  '#estamp': brandPage('app/estamps/brand/@', 'crm/brand/@/estamps'),
});

/** Where a configured path or "modal:" target leads. The current mode travels along. */
export function menuDestination(target: string, address: string, extraQuery: Params): Destination {
  const mode = addressOrDialogParam(address, 'mode');
  // Later entries win: the extra query over the target's own, and the mode of the address over
  // both. The nulls make the router drop these parameters when it merges queries.
  // `modal:crm/brand/1/reward?x=1`, tapped at `/a?confirmedStore=false` with `back: true`, ends
  // with `?x=1&back=true`.
  const queryParams = {
    ...paramsToObject(target),
    ...extraQuery,
    confirmedMode: null,
    confirmedStore: null,
    ...(mode && { mode }),
    topage: null,
  };
  const path = pathOf(target.replace(/^modal:/, ''));
  return { via: target.startsWith('modal:') ? 'dialog' : 'page', path, extras: { queryParams } };
}

/** "@" stands for the brand's id. Without a `webPath` the page exists in the phone app only. */
function brandPage(appPath: string, webPath?: string) {
  // As a table entry this gets the call alone, so the query is empty. `#rewards` passes the link's
  // parameters as the second argument.
  return ({ routing, context: { brandId }, isApp }: TargetCall, queryParams: Params = {}) => {
    const path = isApp ? appPath : webPath;
    // Without a brand, or without a path for this channel, the tap has no effect.
    if (brandId && path) routing.navigate(path.replace('@', String(brandId)), { queryParams });
  };
}

/** Asks a member for the rest of his profile, and anybody else to sign in. */
function completeProfile({ routing, context: { member } }: TargetCall): void {
  if (member && !member.guest && !member.infoCompleted) {
    const queryParams = { completeProfilePopup: true, overlay: 'translucent' };
    routing.navigateModal('directory/completeProfile', {}, { queryParams });
  }
  // Where there is no member at all, `?? true` leads to the sign-in. A member with `guest: false`
  // and a completed profile sees nothing happen.
  if (member?.guest ?? true) routing.goLogin();
}

function orderingFromMenu({ address, context }: TargetCall): OrderNowRequest {
  const named = readerOf(address);
  const courtMode = !!named('court', 'courtId');
  // An address without brand and court counts as a store's. `/order/store/5/mode/dinein` gives
  // store mode with store 5, while `/home/brand/1` gives brand 1 without store mode, which leads
  // to the directory.
  return {
    brandId: isHome(address) ? (named('brand', 'brandId') ?? context.brandId) : named('brandId'),
    courtMode,
    storeMode: (!named('brand', 'brandId') && !courtMode) || !!named('storeId'),
    storeId: named('store', 'storeId'),
    mode: named('mode') as OrderMode,
    key: named('key'),
    spot: named('spot'),
  };
}

function orderingFromAppLink({ address, context, params }: TargetCall): OrderNowRequest {
  const named = readerOf(address);
  // The link goes before the address, and an empty parameter counts as missing.
  const given = (name: string) => params[name] || named(name);
  const storeMode = !!given('storeId');
  // A store excludes the court mode, even if the link names both. Away from the home pages the
  // link's `brandId` comes last, after those of the address and the context.
  return {
    storeMode,
    courtMode: !storeMode && !!(given('courtId') || named('court')),
    brandId: isHome(address)
      ? (named('brand', 'brandId') ?? context.brandId)
      : (named('brandId') ?? context.brandId ?? params['brandId']),
    storeId: params['storeId'] || named('store', 'storeId'),
    mode: given('mode') as OrderMode,
    key: given('key'),
    spot: given('spot'),
    sdkDeeplinkParams: params,
  };
}

function openOrderHistory({ ordering, address, context }: TargetCall): void {
  const named = readerOf(address);
  // Asks for `storeId` only, so `/order/store/5` contributes no store here and the context's store
  // is used, if there is one.
  ordering.orderHistoryClicked({
    storeId: named('storeId') ?? context.storeId,
    brandId: named('brandId') ?? context.brandId,
    mode: named('mode') as OrderMode,
    key: named('key'),
    spot: named('spot'),
  });
}

/** Reads the first of several parameters that the address names. */
function readerOf(address: string): (...names: string[]) => string | undefined {
  // The order of the names is their priority. Empty values are skipped like missing ones, so
  // callers can add a fallback with `??`.
  return (...names) =>
    names.map((name) => addressOrDialogParam(address, name)).find(Boolean) ?? undefined;
}
