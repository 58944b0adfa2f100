/*
 * Builds the menu, tab bar and footer lists that apply when a brand configures none, keyed by
 * role. Small helpers lay the shared members of an entry first and spread the caller's over them,
 * so whatever comes last wins. One list mixes entries for several channels: the side menu holds
 * the app's pages next to their web and mobile counterparts, told apart by `channels`. Everything
 * is put together once, when the module loads, and copies are shallow, so entries can share nested
 * arrays and objects.
 */
import { BUILD_SETTINGS } from '../../../util/build-settings';
import * as app from './app-pages';
import type { NavItem, NavRole } from './nav-item';

function webEntry(title: string, route: string, more?: NavItem): NavItem {
  // `more` may replace the channels as well as add to them; arrays are replaced whole, not joined.
  return { title, route, channels: ['web', 'mobile'], ...more };
}

function webDialog(title: string, path: string, feature: string, more?: NavItem): NavItem {
  return webEntry(title, `modal:${path}`, { back: true, features: [feature], ...more });
}

function footerGroup(title: string, children: NavItem[], more?: NavItem): NavItem {
  // The channel stands on the group alone; the children given below carry none of their own.
  return { title, channels: ['web'], children, ...more };
}

/**
 * Meant to be spread over an entry from `app-pages`, which keeps its title, route, icon and
 * channel because only `features` is set here.
 */
const needs = (feature: string): NavItem => ({ features: [feature] });
const needsCrm = (feature: string): NavItem => ({ features: [feature], crmEnabled: true });
/**
 * Holds no `features`, so spreading it into `webDialog` leaves the feature named there in place.
 */
const MEMBERS_ONLY: NavItem = { crmEnabled: true, displayUserGroups: ['member'] };
const CRM = 'crm/brand/@brandId';

/**
 * A copy, so that `app.home` itself stays unmarked. The side menu and the tab bar hold this same
 * object, and a change made to it in one list would show in the other.
 */
const HOME = { ...app.home, isHome: true };

/**
 * Used twice in the sticky list: as it is for web and mobile, and as a copy whose `channels`
 * become `app` alone, with an icon added.
 */
const SIGN_IN = webEntry('directory.components.side-menu.login-or-signup', '#login', {
  crmEnabled: true,
  displayUserGroups: ['guest'],
});

const { brandId: footerBrandId, links } = BUILD_SETTINGS.footerDirectory;
/**
 * The brand is fixed by the build settings, whichever brand the guest is visiting. The leading
 * slash makes it an absolute address, as it serves both as `route` and as `link`.
 */
const FOOTER_CRM = `/crm/brand/${footerBrandId}`;

/** The lists of a brand that configures none. */
export const defaultNavConfig: Record<NavRole, NavItem[]> = {
  'side-menu': [
    HOME,
    { ...app.inbox, ...needsCrm('crm:inbox') },
    { ...app.news, ...needs('crm:news') },
    { ...app.ordering, ...needs('brand:byod') },
    app.stores,
    { ...app.rewards, ...needsCrm('brand:reward') },
    { ...app.stamps, ...needsCrm('crm:stampcard') },
    { ...app.membership, ...needsCrm('brand:crm') },
    { ...app.reorder, ...needs('brand:byod') },
    app.settings,
    app.survey,
    webEntry('directory.components.side-menu.home', '#home'),
    webEntry('directory.components.side-menu.ordering', '#ordering'),
    webDialog(
      'directory.components.side-menu.rewards',
      `${CRM}/reward`,
      'brand:reward',
      MEMBERS_ONLY,
    ),
    webDialog('directory.components.side-menu.news', `${CRM}/news`, 'crm:news'),
    webDialog(
      'directory.components.side-menu.stamp',
      `${CRM}/stamp`,
      'crm:stampcard',
      MEMBERS_ONLY,
    ),
    webDialog('directory.components.side-menu.inbox', `${CRM}/inbox`, 'crm:inbox', MEMBERS_ONLY),
    webEntry('directory.components.side-menu.order-history', '#orderHistory', needs('brand:byod')),
    webDialog('directory.components.side-menu.queue', 'directory/queue', 'brand:queuing'),
    webDialog(
      'directory.components.side-menu.referral',
      `${CRM}/membership/referral`,
      'crm:referral',
    ),
  ],

  'side-menu-sticky': [
    SIGN_IN,
    { ...SIGN_IN, channels: ['app'], icon: { name: 'side-menu-login-outline' } },
  ],

  tabbar: [
    HOME,
    app.membership,
    app.ordering,
    app.stores,
    app.reorder,
    {
      ...app.appPage('home', 'miniapp.tabs.home', 'miniapp-home', 'miniapp'),
      // Refused and unknown addresses end here, so it must be a page that every brand has.
      route: '#crmHome',
      isHome: true,
    },
    app.appPage('coupons', 'miniapp.tabs.coupons', 'miniapp-reward', 'miniapp'),
    app.appPage('selectmode', 'miniapp.tabs.order', 'miniapp-ordering', 'miniapp'),
    app.appPage('reorder', 'miniapp.tabs.reorder', 'miniapp-history', 'miniapp'),
    app.appPage('account', 'miniapp.tabs.account', 'miniapp-member', 'miniapp'),
  ],

  'footer-directory': [
    footerGroup('ux.footer.about-us', [
      { title: 'ux.footer.worldwide-story', link: links.worldwideStory },
      { title: 'ux.footer.rdvo-hk-mo', link: links.localStory },
      { title: 'ux.footer.join-us', link: links.joinUs },
    ]),
    footerGroup('ux.footer.catering', [
      { title: 'ux.footer.party', link: links.party },
      { title: 'ux.footer.pizza-making-workshop', link: links.workshop },
      { title: 'ux.footer.happy-party', link: links.happyParty },
    ]),
    footerGroup('ux.footer.zelmo-rewards', [
      { title: 'ux.footer.membership-application', link: links.membership },
      { title: 'ux.footer.privileges', link: links.privileges },
      { title: 'ux.footer.points-reward', link: links.points },
    ]),
    footerGroup('ux.footer.help', [
      { title: 'ux.footer.store-location', route: `${FOOTER_CRM}/store-list`, back: true },
      { title: 'ux.footer.faq', route: `${FOOTER_CRM}/help`, back: true },
      {
        title: 'ux.footer.terms-and-conditions',
        link: `${FOOTER_CRM}/home(modal:directory/agreement)`,
      },
      { title: 'crm.membership.chat-btn', route: '#chatbot' },
    ]),
    footerGroup(
      'ux.footer.follow-us',
      [
        { icon: { src: 'custom', name: 'youtube' }, link: links.youtube },
        { icon: { src: 'custom', name: 'facebook' }, link: links.facebook },
        { image: 'assets/images/instagram.png', link: links.instagram },
      ],
      { displayType: 'row' },
    ),
  ],
};
