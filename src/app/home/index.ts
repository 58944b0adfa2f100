/* What the home screens offer to the brands' editions. */

/** The drawer. Its route resolves `menu` to the component that stands in it. */
export const loadSideMenuPage = async () =>
  (await import('./side-menu/side-menu-page.component')).SideMenuPageComponent;

/** The menu of the app's own pages. */
export const loadStandardSideMenu = async () =>
  (await import('./side-menu/standard-side-menu.component')).StandardSideMenuComponent;

/** The bottom sheet with the member's code and the way to the membership. */
export const loadQrCodeDisplay = async () =>
  (await import('./dialogs/member-code/qr-code-display.component')).QrCodeDisplayComponent;

/** The plain dialog of one news item. Its data is the record. */
export const loadNewsContent = async () =>
  (await import('./dialogs/news/news-content.component')).NewsContentComponent;
