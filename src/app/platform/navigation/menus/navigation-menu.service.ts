import { inject, Injectable } from '@angular/core';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import type { Settings } from '../../../core/context/settings';
import { PlatformService } from '../../../core/shell/platform.service';
import { addressParam } from '../address';
import { defaultNavConfig } from './default-nav-config';
import type { NavItem, NavRole } from './nav-item';

const DETAIL_PAGE = /\/brand\/[a-z\d]+\/detail/i;

/**
 * The lists behind the tab bar, the side menus and the footer directory: the brand's own, else the
 * built-in ones. Nothing is kept, so a refreshed configuration shows at the next call.
 */
@Injectable({ providedIn: 'root' })
export class NavigationMenuService {
  private readonly context = inject(SubscribeService);
  private readonly platformService = inject(PlatformService);

  getTabbarItems(channel: string | null): NavItem[] {
    return this.getItems('tabbar', channel);
  }

  getSideMenuItems(channel: string | null): NavItem[] {
    return this.getItems('side-menu', channel);
  }

  getSideMenuStickyItems(channel: string | null): NavItem[] {
    return this.getItems('side-menu-sticky', channel);
  }

  getFooterDirectoryItems(channel: string | null): NavItem[] {
    const groups = this.getItems('footer-directory', channel);
    const isBuiltIn = !this.configured('footer-directory');
    if (!isBuiltIn || !this.getDeviceConfig('isDisableChatbot')) return groups;
    return groups.map((group) => ({
      ...group,
      children: group.children?.filter((item) => item.route !== '#chatbot'),
    }));
  }

  /** The route of the channel's home item, when it has one. */
  getHomePath(channel: string | null): string | undefined {
    const items = [...this.getSideMenuItems(channel), ...this.getTabbarItems(channel)];
    return items.find((item) => item.isHome)?.route;
  }

  /** Whether the address is one of the channel's tabs, and was not opened with a way back. */
  isRoot(address: string, channel: string | null): boolean {
    if (this.getNavParams(address, 'back')) return false;
    return this.getTabbarItems(channel).some((item) => this.hasRouteMatch(item, address));
  }

  isMatchChannel(item: NavItem, channel: string | null): boolean {
    return admits(item.channels, channel ?? '');
  }

  patchTabs(items: NavItem[]): NavItem[] {
    return items.map((item) => this.patchRoute(item));
  }

  /** A copy of the item with the context's ids in its route and in those of its children. */
  patchRoute(item: NavItem): NavItem {
    const route = item.route?.replace(
      /@(brandId|groupId|courtId)/g,
      (_, id: 'brandId' | 'groupId' | 'courtId') => String(this.context[id] ?? ''),
    );
    const children = item.children && this.patchTabs(item.children);
    return { ...item, ...(route && { route }), ...(children && { children }) };
  }

  /** Whether this guest may see the item at this address. */
  shouldDisplay(item: NavItem, isMember = false, address = ''): boolean {
    const mode = this.getNavParams(address, 'mode');
    return (
      this.matchUserGroups(item, isMember) &&
      (mode ? admits(item.modes, mode) : !item.requireMode) &&
      (!item.crmEnabled || this.crmAvailable(address)) &&
      this.checkFeatures(item) &&
      this.leadsSomewhere(item)
    );
  }

  matchUserGroups(item: NavItem, isMember: boolean): boolean {
    return admits(item.displayUserGroups, isMember ? 'member' : 'guest');
  }

  /** Whether every feature of the brand and of the member area that the item needs is on. */
  checkFeatures(item: NavItem): boolean {
    return (item.features ?? []).every((feature) => {
      const [owner, name] = feature.split(':');
      if (owner !== 'brand' && owner !== 'crm') return true;
      return this.context[owner]?.features?.includes(name);
    });
  }

  /** Whether the member area exists, and serves the mode of the address. */
  crmAvailable(address = ''): boolean {
    const { brand, crm } = this.context;
    if (brand?.features && !brand.features.includes('login')) return false;
    if (!crm || crm.disabled) return false;
    const mode = this.getNavParams(address, 'mode');
    return !mode || admits(crm.modes, mode);
  }

  isRequireLogin(item: NavItem, isMember: boolean): boolean {
    return !isMember && !!item.member;
  }

  /** The item's route, else the address of its brand link, else the empty text. */
  getUrl(item: NavItem): string {
    const url = item.route || this.brandLink(item)?.url;
    if (!url) console.error('URL not found');
    return url ?? '';
  }

  /** Whether the item is the active one at this address. */
  hasRouteMatch({ match, sdkMatch }: NavItem, address: string): boolean {
    if (match instanceof RegExp) return matches(match, address);
    if (sdkMatch && this.platformService.isSDK()) return matches(sdkMatch, address);
    return !!match && !DETAIL_PAGE.test(address) && matches(match, address);
  }

  /** The query value of that name, else the path segment that follows the name. */
  getNavParams(address: string, name: string): string | null {
    return addressParam(address, name);
  }

  /** A member of the brand's configuration data. */
  getDeviceConfig<K extends keyof Settings>(key: K): Settings[K] | undefined {
    return this.context.config?.data?.[key];
  }

  private getItems(role: NavRole, channel: string | null): NavItem[] {
    const items = this.configured(role) ?? defaultNavConfig[role];
    return this.patchTabs(items.filter((item) => this.isMatchChannel(item, channel)));
  }

  private configured(role: NavRole): NavItem[] | undefined {
    return this.getDeviceConfig('nav')?.[role];
  }

  private leadsSomewhere(item: NavItem): boolean {
    if (item.route) return true;
    return item.link ? !!this.brandLink(item) : !!item.children?.length;
  }

  private brandLink({ link }: NavItem) {
    return link ? this.context.brand?.links?.[link] : undefined;
  }
}

/** An absent or empty list admits everything. */
function admits(list: string[] | undefined, value: string): boolean {
  return !list?.length || list.includes(value);
}

function matches(pattern: string | RegExp, address: string): boolean {
  if (pattern instanceof RegExp) return address.search(pattern) >= 0;
  return pattern.split(',').some((part) => part && address.includes(part));
}
