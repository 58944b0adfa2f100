import { BUILD_SETTINGS } from '../../../util/build-settings';
import type { NavItem, NavRole } from './nav-item';

/** A page of the phone app, active wherever its name is part of the address. */
function appPage(name: string, title: string, icon: string, more?: NavItem): NavItem {
  const route = `/app/${name}/brand/@brandId`;
  return { title, route, icon: { name: icon }, match: name, channels: ['app'], ...more };
}

function miniProgramPage(name: string, title: string, icon: string, more?: NavItem): NavItem {
  const route = `/miniapp/${name}/brand/@brandId`;
  return appPage(name, title, icon, { route, channels: ['miniapp'], ...more });
}

function webEntry(title: string, route: string, more?: NavItem): NavItem {
  return { title, route, channels: ['web', 'mobile'], ...more };
}

function webDialog(title: string, path: string, feature: string, more?: NavItem): NavItem {
  return webEntry(title, `modal:${path}`, { back: true, features: [feature], ...more });
}

function footerGroup(title: string, children: NavItem[], more?: NavItem): NavItem {
  return { title, channels: ['web'], children, ...more };
}

const needs = (feature: string): NavItem => ({ features: [feature] });
const needsCrm = (feature: string): NavItem => ({ features: [feature], crmEnabled: true });
const MEMBERS_ONLY: NavItem = { crmEnabled: true, displayUserGroups: ['member'] };
const CRM = 'crm/brand/@brandId';

const HOME = appPage('home', 'app.tabs.home', 'nav-bar-home-outline', { isHome: true });
const MEMBERSHIP = appPage('membership', 'app.tabs.membership', 'nav-bar-member-outline');
const ORDERING = appPage('ordering', 'app.tabs.ordering', 'nav-bar-ordering-outline');
const STORES = appPage('stores', 'app.tabs.stores', 'nav-bar-store-list-outline');
const REORDER = appPage('reorder', 'app.tabs.order-history', 'nav-bar-order-history-outline');

const SIGN_IN = webEntry('directory.components.side-menu.login-or-signup', '#login', {
  crmEnabled: true,
  displayUserGroups: ['guest'],
});

const { brandId: footerBrandId, links } = BUILD_SETTINGS.footerDirectory;
const FOOTER_CRM = `/crm/brand/${footerBrandId}`;

/** The lists of a brand that configures none. */
export const defaultNavConfig: Record<NavRole, NavItem[]> = {
  'side-menu': [
    HOME,
    appPage('inbox', 'app.tabs.inbox', 'side-menu-inbox-outline', needsCrm('crm:inbox')),
    appPage('news', 'app.tabs.news', 'side-menu-news-outline', needs('crm:news')),
    { ...ORDERING, ...needs('brand:byod') },
    STORES,
    appPage('rewards', 'app.tabs.reward', 'nav-bar-reward-outline', needsCrm('brand:reward')),
    appPage('stamps', 'app.tabs.stamps', 'side-menu-stamps-outline', needsCrm('crm:stampcard')),
    { ...MEMBERSHIP, ...needsCrm('brand:crm') },
    { ...REORDER, ...needs('brand:byod') },
    appPage('settings', 'app.tabs.settings', 'side-menu-settings-outline'),
    {
      title: 'app.tabs.customer-survey',
      link: 'surveyApp',
      icon: { name: 'side-menu-customer-survey-outline' },
      channels: ['app'],
    },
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
    MEMBERSHIP,
    ORDERING,
    STORES,
    REORDER,
    miniProgramPage('home', 'miniapp.tabs.home', 'miniapp-home', { isHome: true }),
    miniProgramPage('coupons', 'miniapp.tabs.coupons', 'miniapp-reward'),
    miniProgramPage('selectmode', 'miniapp.tabs.order', 'miniapp-ordering'),
    miniProgramPage('reorder', 'miniapp.tabs.reorder', 'miniapp-history'),
    miniProgramPage('account', 'miniapp.tabs.account', 'miniapp-member'),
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
