/*
 * Builds the route table of this edition from its root, home page and side menu, and registers it
 * for lazy use with forChild.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ScanModule } from '../../../shared/dialogs/scan/scan.module';
import { editionRoutes } from '../../shared/edition-routes';
import { PhHomePageComponent } from './ph-home-page.component';
import { PhRootComponent } from './ph-root.component';

const ROUTES = editionRoutes({
  root: PhRootComponent,
  home: PhHomePageComponent,
  // The import runs only when this function is called, which keeps the menu out of the module's
  // first load.
  sideMenu: async () => (await import('./ph-side-menu.component')).PhSideMenuComponent,
  memberPages: ['membership', 'inbox'],
  namesScreens: false,
});

/** The app’s pages of the group in the Philippines. */
@NgModule({ imports: [ScanModule, RouterModule.forChild(ROUTES)] })
export class PhModule {
  /**
   * The same array that forChild received, readable without an instance.
   */
  static readonly routes = ROUTES;
}
