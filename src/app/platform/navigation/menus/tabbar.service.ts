import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';

export interface Tab {
  /** The translation key of the label. */
  i18n: string;
  route: [path: string, query: Params];
  icon: string;
  /** The part of an address on which the tab is the active one. */
  matchName: string;
  /** The name of the brand link that takes the place of "@externalLink". */
  external?: string;
}

function page(name: string, i18n: string, icon: string, ending = ''): Tab {
  return { i18n, route: [`/app/${name}/brand/@brandId${ending}`, {}], icon, matchName: name };
}

function link(external: string, i18n: string, icon: string, matchName: string): Tab {
  return { i18n, route: ['@externalLink', {}], icon, matchName, external };
}

const CATALOGUE = {
  home: page('home', 'app.tabs.home', 'nav-bar-home-outline'),
  membership: page('membership', 'app.tabs.membership', 'nav-bar-member-outline', '/'),
  ordering: page('ordering', 'app.tabs.ordering', 'nav-bar-ordering-outline'),
  rewards: page('rewards', 'app.tabs.reward', 'nav-bar-reward-outline'),
  stamps: page('stamps', 'app.tabs.stamps', 'side-menu-stamps-outline', '/'),
  stores: page('stores', 'app.tabs.stores', 'nav-bar-store-list-outline', '/'),
  reorder: page('reorder', 'app.tabs.order-history', 'nav-bar-order-history-outline'),
  inbox: page('inbox', 'app.tabs.inbox', 'side-menu-inbox-outline'),
  news: page('news', 'app.tabs.news', 'side-menu-news-outline'),
  settings: page('settings', 'app.tabs.settings', 'side-menu-settings-outline'),
  customerSurvey: link(
    'surveyApp',
    'app.tabs.customer-survey',
    'side-menu-customer-survey-outline',
    'inbox',
  ),
  careers: link('recruitmentForm', 'app.tabs.careers', 'side-menu-careers-outline', 'careers'),
  directory: page('directory', 'app.tabs.stores', 'nav-bar-store-list-outline'),
};

export type TabName = keyof typeof CATALOGUE;

/** A fixed catalogue of the phone app's pages. The configurable lists are `NavigationMenuService`'s. */
@Injectable({ providedIn: 'root' })
export class TabbarService {
  private readonly context = inject(SubscribeService);

  selectedTabs: TabName[] = ['home', 'membership', 'ordering', 'stores', 'reorder'];
  // prettier-ignore
  selectedMenu: TabName[] = [
    'home', 'inbox', 'news', 'ordering', 'rewards', 'stamps', 'membership', 'reorder', 'settings',
  ];

  getTabs(): Tab[] {
    return this.getTabsByArray(CATALOGUE);
  }

  getMenus(): Tab[] {
    return this.selectedMenu.map((name) => this.patch(CATALOGUE[name]));
  }

  /** The selected tabs, taken from another catalogue. */
  getTabsByArray(catalogue: Partial<Record<TabName, Tab>>): Tab[] {
    return this.selectedTabs.flatMap((name) => catalogue[name] ?? []).map((tab) => this.patch(tab));
  }

  isRoot(address: string): boolean {
    return this.selectedTabs.some((name) => address.includes(CATALOGUE[name].matchName));
  }

  private patch(tab: Tab): Tab {
    const { brand, brandId } = this.context;
    const [path, query] = tab.route;
    const patched = path
      .replace('@externalLink', () => brand?.links?.[tab.external ?? '']?.url ?? '')
      .replace('@brandId', String(brandId ?? ''));
    return { ...tab, route: [patched, { ...query }] };
  }
}
