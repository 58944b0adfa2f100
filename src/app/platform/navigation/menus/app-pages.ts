/* The pages of the phone app, for the lists that lead there. */

/** Active wherever its name is part of the address. */
export function appPage(name: string, title: string, icon: string, channel = 'app') {
  const route = `/${channel}/${name}/brand/@brandId`;
  return { title, route, icon: { name: icon }, match: name, channels: [channel] };
}

export const home = appPage('home', 'app.tabs.home', 'nav-bar-home-outline');
export const inbox = appPage('inbox', 'app.tabs.inbox', 'side-menu-inbox-outline');
export const news = appPage('news', 'app.tabs.news', 'side-menu-news-outline');
export const ordering = appPage('ordering', 'app.tabs.ordering', 'nav-bar-ordering-outline');
export const stores = appPage('stores', 'app.tabs.stores', 'nav-bar-store-list-outline');
export const rewards = appPage('rewards', 'app.tabs.reward', 'nav-bar-reward-outline');
export const stamps = appPage('stamps', 'app.tabs.stamps', 'side-menu-stamps-outline');
export const membership = appPage('membership', 'app.tabs.membership', 'nav-bar-member-outline');
export const reorder = appPage(
  'reorder',
  'app.tabs.order-history',
  'nav-bar-order-history-outline',
);
export const settings = appPage('settings', 'app.tabs.settings', 'side-menu-settings-outline');

/** A page of the brand's own, elsewhere. */
export const survey = {
  title: 'app.tabs.customer-survey',
  link: 'surveyApp',
  icon: { name: 'side-menu-customer-survey-outline' },
  channels: ['app'],
};
