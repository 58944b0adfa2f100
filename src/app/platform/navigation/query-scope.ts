/**
 * How far a parameter travels. Navigations merge the query, so that brand, language and the like go
 * along through a visit. Those named here end earlier.
 */
import type { Params } from '@angular/router';
import { type Id, sameId } from '../../model/id';
import { hasTables, type OrderMode } from '../../model/order/order-mode';
import { SECRET_NAMES } from '../../util/secret-names';
import { globalContext } from '../../util/tessaly';
import {
  addressParam,
  appendQuery,
  pageOf,
  paramsToObject,
  primaryPathOf,
  withoutParam,
} from './address';

/** Meant for one dialog. */
const DIALOG = [
  ...['disableClose', 'overlay', 'action', 'close'],
  ...['advertisement', 'completeProfilePopup', 'paidPopup'],
];

/** What a return from paying tells the order's page. The last three are Stripe's. */
export const PAYMENT_RETURN = [
  ...['clearOrder', 'fromPayment'],
  ...['redirect_status', 'payment_intent', 'payment_intent_client_secret'],
];

/** Why a payment was not made, for the page to which its provider leads back. */
const NOT_PAID = ['cancel', 'error', 'msgHash'];

/** Meant for the one page whose address has them. */
const PAGE = [
  // Whose password is set there.
  ...['type', 'countryCode', 'phone', 'email', 'defaultStage', 'language'],
  // How a payment has ended.
  ...[...NOT_PAID, ...PAYMENT_RETURN],
  // What it does as it opens.
  ...['topage', 'autoSelectSingleStore', 'campaignStore', 'selectTime', 'resetTime'],
];

/**
 * Sets a new password on a page of the sign-in. That of a till's link signs in at the member home,
 * which wants it again whenever it opens.
 */
const TOKEN = 'token';
const SIGN_IN = /^\/auth\//;

/** Meant for the tables of one store or food court. */
const TABLE = ['spot', 'key'];

/**
 * The query to merge on the way from an address to a page: what is given, less what ends there.
 * `storeOfTable` tells whose table it is where the address, such as that of a home page, does not.
 */
export function leavingBehind(
  from: string,
  to: string,
  given: Params = {},
  storeOfTable?: () => Id | null | undefined,
): Params {
  const isSamePage = pageOf(from) === `/${to}`;
  const ofPage = [...DIALOG, ...PAGE, ...(SIGN_IN.test(from) ? [TOKEN] : [])];
  const inCourt = given['courtId'] ?? addressParam(from, 'courtId');
  const ofTable = !inCourt && leavesTable(from, to, storeOfTable) ? TABLE : [];
  return without([...(isSamePage ? [] : ofPage), ...ofTable], given);
}

/** The query of the first dialog above a page: an address may still name that of an earlier one. */
export function firstDialogQuery(given?: Params | null): Params {
  return without(DIALOG, given ?? {});
}

/** The address of the page alone, as it is without the dialogs above it. */
export function pageWithoutDialogs(address: string): string {
  return DIALOG.reduce(withoutParam, primaryPathOf(address));
}

/** The page that opens in place of the one to which a provider led, and has to tell how that ended. */
export function withPaymentNews(address: string, from: string): string {
  const given = paramsToObject(from);
  const news = NOT_PAID.filter((name) => name in given).map((name) => [name, given[name]]);
  return news.length ? appendQuery(address, String(new URLSearchParams(news))) : address;
}

/** Whether a payment provider has led the guest to that address. */
export function isFromProvider(address: string): boolean {
  const given = paramsToObject(address);
  return [...NOT_PAID, ...PAYMENT_RETURN].some((name) => name in given);
}

/**
 * The address as a payment provider, or a friend, gets it: without what is over by the time that it
 * is opened, and without the guest's secrets. A language that it names is the present one: an older
 * entry of the history, or the link of a first visit, may name another.
 */
export function addressForOthers(address: string): string {
  const url = new URL(address);
  for (const name of [...DIALOG, ...PAGE, ...SECRET_NAMES]) url.searchParams.delete(name);
  const { userLang } = globalContext();
  if (userLang && url.searchParams.has('locale')) url.searchParams.set('locale', userLang);
  return url.href;
}

/** Whether the path is that of a menu which no table has. */
export function hasNoTables(path: string): boolean {
  const mode = addressParam(path, 'mode') as OrderMode;
  return !!mode && !hasTables(mode);
}

/** Merged into the address, it also takes the others of these names away. */
function without(names: string[], given: Params): Params {
  const ended = names.filter((name) => !(name in given));
  return { ...given, ...Object.fromEntries(ended.map((name) => [name, null])) };
}

function leavesTable(
  from: string,
  to: string,
  storeOfTable?: () => Id | null | undefined,
): boolean {
  const store = addressParam(to, 'store');
  if (!store || !TABLE.some((name) => addressParam(from, name))) return false;
  const before = addressParam(from, 'store') ?? addressParam(from, 'storeId') ?? storeOfTable?.();
  return hasNoTables(to) || !sameId(before, store);
}
