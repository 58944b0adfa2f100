/* What the home screens offer to the brands' editions. */

/** The drawer. Its route resolves `menu` to the component that stands in it. */
export const loadSideMenuPage = async () =>
  (await import('./side-menu/side-menu-page.component')).SideMenuPageComponent;

/** The menu of the app's own pages. */
export const loadStandardSideMenu = async () =>
  (await import('./side-menu/standard-side-menu.component')).StandardSideMenuComponent;
