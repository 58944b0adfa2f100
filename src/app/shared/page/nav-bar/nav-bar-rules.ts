import type { Params } from '@angular/router';
import type { ContextData } from '../../../core/context/init/init-document';
import type { NavItem } from '../../../platform/navigation/menus/nav-item';

/** What a route may decide for the navigation bar, as `navbarConfig` of its data. */
export interface NavbarConfig {
  menu?: boolean;
  home?: boolean;
  back?: boolean;
  language?: boolean;
  user?: boolean;
  menuPath?: string;
}

const ROUTE_SWITCHES = ['menu', 'home', 'back', 'language', 'user', 'menuPath'];
const HOME_MODES = ['byod', 'catering', 'web'];

/** The switches that the route sets, and nothing else that its record may hold. */
export function routeOverrides(config?: NavbarConfig | null): NavbarConfig {
  const entries = Object.entries(config ?? {});
  return Object.fromEntries(entries.filter(([name]) => ROUTE_SWITCHES.includes(name)));
}

/** The query that goes home with the guest. A null removes the parameter. */
export function homeQuery(homeUrl: string, keepMode: boolean): Params {
  const query = { back: null, clearOrder: null };
  if (keepMode && homeUrl.includes('mode')) return query;
  return { ...query, mode: HOME_MODES.find((mode) => homeUrl.includes(`mode=${mode}`)) ?? null };
}

/** Whether the brand has a member area and lets guests sign in to it. */
export function offersSignIn({ brand, crm }: ContextData): boolean {
  return (brand?.features?.includes('login') ?? true) && !!crm && !crm.disabled;
}

/** A brand may use the rewards title for an entry that leads elsewhere. */
export function isRewardsEntry({ title, route }: NavItem): boolean {
  return title === 'directory.components.side-menu.rewards' && (!route || route.includes('reward'));
}
