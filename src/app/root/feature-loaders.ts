/** How to fetch each feature module. The root names features here, and never imports one. */
export const FEATURE_LOADERS = {
  app: () => import('../brands/app.module').then((file) => file.AppModule),
  auth: () => import('../member/auth.module').then((file) => file.AuthModule),
  byod: () => import('../ordering/byod.module').then((file) => file.ByodModule),
  crm: () => import('../member/crm.module').then((file) => file.CrmModule),
  dialog: () => import('../ordering/dialogs/dialog.module').then((file) => file.DialogModule),
  directory: () => import('../directory/directory.module').then((file) => file.DirectoryModule),
  home: () => import('../home/landing/landing.module').then((file) => file.LandingModule),
  homeDialogs: () =>
    import('../home/dialogs/dialogs.module').then((file) => file.HomeDialogsModule),
  queue: () => import('../queue/queue.module').then((file) => file.QueueModule),
  test: () => import('../sandbox/test.module').then((file) => file.TestModule),
};

/** What the member area shows, in `member/member.routes.ts`. */
export const MEMBER_FEATURE_LOADERS = {
  directoryLanding: () =>
    import('../directory/landing/directory-landing.module').then(
      (file) => file.DirectoryLandingModule,
    ),
  estamps: () =>
    import('../member/rewards/estamps/estamp.module').then((file) => file.EstampModule),
  help: () => import('../content/help/help.module').then((file) => file.HelpModule),
  inbox: () => import('../queue/inbox/inbox.module').then((file) => file.InboxModule),
  ewallet: () => import('../member/ewallet/ewallet.module').then((file) => file.EwalletModule),
  locator: () => import('../directory/locator/locator.module').then((file) => file.LocatorModule),
  memberHelpPage: () =>
    import('../content/help/member-help-page.component').then(
      (file) => file.MemberHelpPageComponent,
    ),
  memberHome: () => import('../home/member/home.module').then((file) => file.HomeModule),
  membership: () => import('../member/hub/membership.module').then((file) => file.MembershipModule),
  news: () => import('../content/news/news.module').then((file) => file.NewsModule),
  newsPage: () =>
    import('../content/news/news-page.component').then((file) => file.NewsPageComponent),
  ordering: () => import('../content/ordering/ordering.module').then((file) => file.OrderingModule),
  payment: () => import('../payment/pages/payment.module').then((file) => file.PaymentModule),
  reward: () => import('../member/rewards/reward.module').then((file) => file.RewardModule),
  stamp: () => import('../member/rewards/stamps/stamp.module').then((file) => file.StampModule),
  promotions: () =>
    import('../content/promotions/promotions.module').then((file) => file.PromotionsModule),
  settings: () => import('../content/settings/settings.module').then((file) => file.SettingsModule),
  storeList: () =>
    import('../directory/store-list/store-list.module').then((file) => file.StoreListModule),
  welcome: () => import('../home/member/welcome/welcome.module').then((file) => file.WelcomeModule),
};

/** The brands' editions of the member area. */
export const MEMBER_EDITION_LOADERS = {
  'quilo-sg-crm': () =>
    import('../brands/editions/crm/quilo-sg-crm.module').then((file) => file.QuiloSgCrmModule),
  'dantoro-crm': () =>
    import('../brands/editions/crm/dantoro-crm.module').then((file) => file.DantoroCrmModule),
  lunmere: () =>
    import('../brands/editions/lunmere/lunmere.module').then((file) => file.LunmereModule),
  olvane: () => import('../brands/editions/olvane/olvane.module').then((file) => file.OlvaneModule),
};

/** The themes that extend the menu's item card, by name. */
export const THEME_LOADERS = {
  cute: () => import('../ordering/menu/themes/cute/cute.module').then((file) => file.CuteModule),
  flat: () => import('../ordering/menu/themes/flat/flat.module').then((file) => file.FlatModule),
  'kiosk-base': () =>
    import('../ordering/menu/themes/kiosk-base/kiosk-base.module').then(
      (file) => file.KioskBaseModule,
    ),
  luxury: () =>
    import('../ordering/menu/themes/luxury/luxury.module').then((file) => file.LuxuryModule),
};

/**
 * Fetches the code of the app's own pages while the application starts, for a visit that begins
 * there. Most editions stand on the standard one.
 */
export function fetchFirstPage(path: string): void {
  if (!path.startsWith('/app/')) return;
  void Promise.allSettled([
    import('../brands/app.module'),
    import('../brands/standard/standard-app.module'),
  ]);
}

/**
 * Fetches the code that most visits need, and that of messages: without it nobody could be told that
 * the connection is lost. A fetch that fails is repeated on use.
 */
export function preloadFeatures(): void {
  const { directory, byod, dialog, crm } = FEATURE_LOADERS;
  void Promise.allSettled([
    import('./dialogs/messages'),
    import('../platform/navigation/dialogs/dialog-kit.parts'),
    ...[directory, byod, dialog, crm].map((load) => load()),
    import('../shared/dialogs/lazy-dialogs'),
  ]);
}
