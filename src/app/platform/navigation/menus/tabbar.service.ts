/*
 * Turns a fixed catalogue of pages and brand links into tabs and menu entries with paths ready to
 * open. The catalogue is built once, with placeholders for the brand's id and link addresses still
 * in its paths. The service picks entries by name, in the order of its two public lists, and fills
 * in the placeholders from the context at each call.
 */
import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import * as app from './app-pages';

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

function page({ title, route, icon, match }: typeof app.home, ending = ''): Tab {
  return { i18n: title, route: [route + ending, {}], icon: icon.name, matchName: match };
}

/**
 * The path is a mere placeholder; `external` keeps the link's name, by which `patch` looks up the
 * address later.
 */
function link({ title, link: external, icon }: typeof app.survey, matchName: string): Tab {
  return { i18n: title, route: ['@externalLink', {}], icon: icon.name, matchName, external };
}

const CAREERS: typeof app.survey = {
  title: 'app.tabs.careers',
  link: 'recruitmentForm',
  icon: { name: 'side-menu-careers-outline' },
  channels: ['app'],
};

const CATALOGUE = {
  home: page(app.home),
  membership: page(app.membership, '/'),
  ordering: page(app.ordering),
  rewards: page(app.rewards),
  stamps: page(app.stamps, '/'),
  stores: page(app.stores, '/'),
  reorder: page(app.reorder),
  inbox: page(app.inbox),
  news: page(app.news),
  settings: page(app.settings),
  customerSurvey: link(app.survey, 'inbox'),
  careers: link(CAREERS, 'careers'),
  directory: page(app.appPage('directory', 'app.tabs.stores', 'nav-bar-store-list-outline')),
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
    // A name that the given catalogue lacks is dropped, so the result can be shorter than
    // `selectedTabs`.
    return this.selectedTabs.flatMap((name) => catalogue[name] ?? []).map((tab) => this.patch(tab));
  }

  /**
   * The match name may stand anywhere in the address, and comes from CATALOGUE even when the tabs
   * were taken from another one.
   */
  isRoot(address: string): boolean {
    return this.selectedTabs.some((name) => address.includes(CATALOGUE[name].matchName));
  }

  private patch(tab: Tab): Tab {
    const { brand, brandId } = this.context;
    const [path, query] = tab.route;
    const patched = path
      .replace('@externalLink', () => brand?.links?.[tab.external ?? '']?.url ?? '')
      .replace('@brandId', String(brandId ?? ''));
    // The copies keep a caller's changes to the path or query out of the shared catalogue.
    return { ...tab, route: [patched, { ...query }] };
  }
}
