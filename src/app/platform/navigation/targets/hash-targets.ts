import type { Params } from '@angular/router';
import { addressOrDialogParam, paramsToObject, pathOf } from '../address';
import type { RoutingService } from '../routing.service';
import type { Destination } from './destination';
import { isHome } from './home';
import type { OrderNowRequest, RoutingContext } from './order-now';

/** What a target such as "#ordering" is followed with. */
interface TargetCall {
  routing: RoutingService;
  context: RoutingContext;
  /** The address at which the guest tapped. */
  address: string;
  /** The parameters of an app link. */
  params: Params;
}

type Targets = ReadonlyMap<string, (call: TargetCall) => void>;

const targets = (table: Record<string, (call: TargetCall) => void>): Targets =>
  new Map(Object.entries(table));

/** The targets of menu items, tabs and footer entries. */
export const MENU_TARGETS = targets({
  '#login': ({ routing }) => routing.goLogin(),
  '#home': ({ routing, address }) => {
    if (!isHome(address)) routing.goHome(address);
  },
  '#crmHome': ({ routing }) => routing.goCrmHome(),
  '#ordering': (call) => call.routing.orderNowHandle(orderingFromMenu(call)),
  '#orderHistory': openOrderHistory,
  '#hotelRoomCheckout': ({ routing }) => routing.navigateModal('directory/hotel-room-checkout'),
});

/** The targets of banners and ads. They spell the order history differently from the menus. */
export const APP_LINK_TARGETS = targets({
  '#referral': ({ routing }) => routing.goReferral(),
  '#home': ({ routing }) => routing.goHome(),
  '#login': ({ routing }) => routing.goLogin(),
  '#news': ({ routing }) => routing.goNews(),
  '#ordering': (call) => call.routing.orderNowHandle(orderingFromAppLink(call)),
  '#orderhistory': openOrderHistory,
  '#membership': ({ routing }) => routing.goMembership(),
  '#membershipHub': ({ routing }) => routing.goMembershipHub(),
  '#inbox': ({ routing }) => routing.goInbox(),
  '#settings': ({ routing }) => routing.goSettings(),
  '#rewards': ({ routing, params }) => routing.goReward(params),
  '#completeProfile': ({ routing }) => routing.goCompleteProfile(),
  '#estamp': ({ routing }) => routing.goEstamp(),
});

/** Where a configured path or "modal:" target leads. The current mode travels along. */
export function menuDestination(target: string, address: string, extraQuery: Params): Destination {
  const mode = addressOrDialogParam(address, 'mode');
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

function orderingFromMenu({ address, context }: TargetCall): OrderNowRequest {
  const named = readerOf(address);
  const courtMode = !!named('court', 'courtId');
  return {
    brandId: isHome(address) ? (named('brand', 'brandId') ?? context.brandId) : named('brandId'),
    courtMode,
    storeMode: (!named('brand', 'brandId') && !courtMode) || !!named('storeId'),
    storeId: named('store', 'storeId'),
    mode: named('mode'),
    key: named('key'),
    spot: named('spot'),
  };
}

function orderingFromAppLink({ address, context, params }: TargetCall): OrderNowRequest {
  const named = readerOf(address);
  const given = (name: string) => params[name] || named(name);
  const storeMode = !!given('storeId');
  return {
    storeMode,
    courtMode: !storeMode && !!(given('courtId') || named('court')),
    brandId: isHome(address)
      ? (named('brand', 'brandId') ?? context.brandId)
      : (named('brandId') ?? context.brandId ?? params['brandId']),
    storeId: params['storeId'] || named('store', 'storeId'),
    mode: given('mode'),
    key: given('key'),
    spot: given('spot'),
    sdkDeeplinkParams: params,
  };
}

function openOrderHistory({ routing, address, context }: TargetCall): void {
  const named = readerOf(address);
  routing.orderHistoryClicked({
    storeId: named('storeId') ?? context.storeId,
    brandId: named('brandId') ?? context.brandId,
    mode: named('mode'),
    key: named('key'),
    spot: named('spot'),
  });
}

/** Reads the first of several parameters that the address names. */
function readerOf(address: string): (...names: string[]) => string | undefined {
  return (...names) =>
    names.map((name) => addressOrDialogParam(address, name)).find(Boolean) ?? undefined;
}
