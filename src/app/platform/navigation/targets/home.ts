import type { Params } from '@angular/router';
import { addressOrDialogParam, paramsToObject, pathOf } from '../address';
import type { RoutingContext } from './order-now';

export type PathAndQuery = [path: string, query: Params];

export function isHome(address: string): boolean {
  return /home\/(brand|group|court|store)/.test(address);
}

/** `brand/7`, or `group/3` where there is no brand. */
export function brandOrGroup({ brandId, groupId }: RoutingContext): string {
  return brandId ? `brand/${brandId}` : `group/${groupId ?? ''}`;
}

/** Where members of the brand's group sign in, or else those of the brand. */
export function groupSignIn(context: RoutingContext & { group?: unknown }): string {
  const { group, groupId, brandId } = context;
  return `auth/login/${group ? `group/${groupId ?? ''}` : `brand/${brandId ?? ''}`}`;
}

export function crmHome(context: RoutingContext): string {
  return `/crm/${brandOrGroup(context)}/home`;
}

/** The home page for a guest at that address; `homePath` is the route of the menus' home item. */
export function findHome(
  homePath: string | undefined,
  address: string,
  context: RoutingContext,
): PathAndQuery {
  const mode = addressOrDialogParam(address, 'mode');
  const modeQuery = mode ? { mode } : {};
  if (homePath === '#crmHome') {
    const ids = { storeId: idIn(address, 'store'), groupId: idIn(address, 'group') };
    return [crmHome(context), { ...modeQuery, ...ids }];
  }
  const [path, query] =
    homePath && homePath !== '#home' ? [homePath, {}] : landingPage(address, context);
  const flags = { back: null, confirmedMode: null, confirmedStore: null };
  return [pathOf(path), { ...paramsToObject(path), ...modeQuery, ...query, ...flags }];
}

/** The landing page of the widest thing that the address names. */
function landingPage(address: string, context: RoutingContext): PathAndQuery {
  const names = (name: string) => addressOrDialogParam(address, name);
  const [brandId, group, court] = ['brand', 'group', 'court'].map((kind) => idIn(address, kind));
  const storeId = idIn(address, 'store') ?? context.storeId;

  if (names('brandId')) return [`crm/brand/${brandId}/home`, { storeId, brandId }];
  if (brandId && !names('storeId')) return [`crm/brand/${brandId}/home`, {}];
  if (group) return [`home/group/${group}`, { storeId }];
  if (court) return [`home/court/${court}`, {}];
  return [`home/store/${storeId ?? ''}`, {}];
}

/** `?storeId=5`, else `/store/5`. */
function idIn(address: string, kind: string): string | null {
  return addressOrDialogParam(address, `${kind}Id`) ?? addressOrDialogParam(address, kind);
}
