import type { Params } from '@angular/router';
import type { Id } from '../../model/id';
import type { NavItem } from '../../platform/navigation/menus/nav-item';

/** What a press on a tab of the member home does. */
export type TabTarget =
  | { opens: 'page' | 'dialog'; path: string; query?: Params }
  | { opens: 'top' | 'sign-in' | 'member-code' | 'side-menu' };

export interface Visitor {
  brandId?: Id | null;
  /** A device guest holds a session too. */
  isSignedIn: boolean;
  isMember: boolean;
}

/**
 * @param address The tab's, as the menus give it. Those of the app's own pages lead to the same
 * pages of the member area.
 */
export function tabTarget(tab: NavItem, address: string, visitor: Visitor): TabTarget | undefined {
  const { brandId, isSignedIn, isMember } = visitor;
  const area = `crm/brand/${brandId ?? ''}/`;
  const isCode = address.includes('member-qr');

  if (tab.isHome || tab.match === 'home') return { opens: 'top' };
  if (tab.match === 'ordering' || tab.displayType === 'bigBtn') {
    return { opens: 'page', path: `${area}directory`, query: { back: true } };
  }
  if (address.includes('queue')) {
    return { opens: 'dialog', path: 'directory/queue', query: { brandId } };
  }
  if (tab.match === 'membership' || (address.includes('membership') && !isCode)) {
    const hub = `/${area}membership/membershiphub`;
    return isSignedIn ? { opens: 'page', path: hub, query: { back: true } } : { opens: 'sign-in' };
  }
  if (tab.member || isCode) return { opens: isMember ? 'member-code' : 'sign-in' };
  if (address === '#sideMenu') return { opens: 'side-menu' };
  if (address.startsWith('/app/')) return { opens: 'page', path: address.replace('/app/', area) };
  return undefined;
}
