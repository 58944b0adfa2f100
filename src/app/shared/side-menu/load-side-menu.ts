/** The drawer. Its route resolves `menu` to the component that stands in it. */
export const loadSideMenuPage = async () =>
  (await import('./side-menu-page.component')).SideMenuPageComponent;

/** The menu of the app's own pages. */
export const loadStandardSideMenu = async () =>
  (await import('./menus/standard-side-menu.component')).StandardSideMenuComponent;
