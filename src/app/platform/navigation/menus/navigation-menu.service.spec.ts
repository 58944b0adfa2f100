/*
 * Checks which navigation entries a user sees, where they lead and on which addresses they count
 * as active, for the configurable lists first and for the fixed tab catalogue after them. The
 * cases set up the app with brand, context or settings data, inject the service and compare what
 * it returns. Lists are filtered by channel when fetched, while visibility is a second step
 * through shouldDisplay, so the first table runs both.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp, type AppOptions } from '@test/pages/app';
import type { NavItem } from './nav-item';
import { NavigationMenuService } from './navigation-menu.service';
import { TabbarService } from './tabbar.service';

/**
 * The set-up has to come first, because the service injects its context and platform as it is
 * created.
 */
function menus(options: AppOptions = {}): NavigationMenuService {
  setUpApp(options);
  return TestBed.inject(NavigationMenuService);
}

describe('NavigationMenuService', () => {
  // Without "login" the last row loses the rewards although "reward" is on, and the inbox although
  // the member area has that feature.
  it.each([
    [false, ['login', 'reward'], ['home', 'ordering']],
    [true, ['login', 'reward'], ['home', 'ordering', 'rewards', 'inbox']],
    [true, ['login'], ['home', 'ordering', 'inbox']],
    [true, ['reward'], ['home', 'ordering']],
  ])('member %s of a brand with %j sees %j on the web', (isMember, features, titles) => {
    const service = menus({ brand: { features }, context: { crm: { features: ['inbox'] } } });
    const shown = service.getSideMenuItems('web').filter((i) => service.shouldDisplay(i, isMember));
    expect(shown.map((item) => item.title?.split('.').at(-1))).toEqual(titles);
  });

  // The address decides the mode: "/home" names none, so requireMode hides the item there while
  // crmEnabled lets it pass, and "/mode/delivery(modal:side/menu)" must yield "delivery" without
  // the dialog part. "store:x" is no condition, since only "brand" and "crm" features are checked.
  it.each<[NavItem, string, boolean]>([
    [{ route: '/a', requireMode: true }, '/home', false],
    [{ route: '/a', modes: ['delivery'] }, '/mode/takeaway', false],
    [{ route: '/a', modes: ['delivery'] }, '/mode/delivery(modal:side/menu)', true],
    [{ route: '/a', crmEnabled: true }, '/mode/takeaway', false],
    [{ route: '/a', crmEnabled: true }, '/home', true],
    [{ route: '/a', displayUserGroups: [], features: ['store:x'] }, '', true],
    [{ link: 'survey' }, '', true],
    [{ link: 'careers' }, '', false],
    [{ children: [] }, '', false],
  ])('%j at "%s" is shown: %s', (item, address, shown) => {
    const service = menus({
      brand: { links: { survey: { url: 'https://survey.example' } } },
      context: { crm: { modes: ['dinein'] } },
    });
    expect(service.shouldDisplay(item, false, address)).toBe(shown);
  });

  // A RegExp in `match` is tested before the detail-page check, so it holds where the text
  // "membership" is refused.
  it.each<[NavItem, string, boolean]>([
    [{ match: 'news,membership' }, '/app/membership/brand/1', true],
    [{ match: 'membership' }, '/app/membership/brand/1/detail', false],
    [{ match: /detail$/ }, '/app/membership/brand/1/detail', true],
    [{ match: 'news', sdkMatch: 'order' }, '/order', false],
    [{ match: '' }, '/order', false],
  ])('%j at %s is active: %s', (item, address, active) => {
    expect(menus().hasRouteMatch(item, address)).toBe(active);
  });

  it('prefers `sdkMatch` inside the container', () => {
    vi.stubGlobal('isSDK', true);
    // `match` alone gives false for "/order", so true can only come from `sdkMatch`.
    expect(menus().hasRouteMatch({ match: 'news', sdkMatch: 'order' }, '/order')).toBe(true);
  });

  it("hands out a brand's own list in place of the built-in one, as a copy with its ids", () => {
    const tabbar = [{ route: '/g/@groupId', children: [{ route: '/b/@brandId/@brandId' }] }];
    expect(menus({ settings: { nav: { tabbar } } }).getTabbarItems('miniapp')).toEqual([
      { route: '/g/1', children: [{ route: '/b/1/1' }] },
    ]);
    // The configured list must keep its placeholders, or a later call would find the ids of an
    // earlier context in it.
    expect(tabbar[0].children[0].route).toBe('/b/@brandId/@brandId');
  });

  it('knows a home path in the app, and none on the web', () => {
    const service = menus();
    expect(service.getHomePath('app')).toBe('/app/home/brand/1');
    expect(service.getHomePath('web')).toBeUndefined();
  });

  it.each([true, false])('offers the chat in the footer unless it is off: %s', (off) => {
    const groups = menus({ settings: { isDisableChatbot: off } }).getFooterDirectoryItems('web');
    const entries = groups.flatMap((group) => group.children ?? []);
    expect(entries.some((item) => item.route === '#chatbot')).toBe(!off);
  });
});

describe('TabbarService', () => {
  it('fills in the brand and its links, and knows the addresses of its tabs', () => {
    setUpApp({ brand: { links: { surveyApp: { url: 'https://survey.example' } } } });
    const service = TestBed.inject(TabbarService);
    expect(service.getMenus()[1].route).toEqual(['/app/inbox/brand/1', {}]);
    // Three outcomes of filling in a path: a page with its closing slash, a link the brand has,
    // and one it lacks, which becomes the empty text.
    service.selectedTabs = ['stores', 'customerSurvey', 'careers'];
    const paths = service.getTabs().map((tab) => tab.route[0]);
    expect(paths).toEqual(['/app/stores/brand/1/', 'https://survey.example', '']);
    expect(['/app/stores/brand/1', '/app/home/brand/1'].map((a) => service.isRoot(a))).toEqual([
      true,
      false,
    ]);
  });
});
