/*
 * Turns the edition's root, home page and side menu into routes and registers them as child
 * routes, with the scan module alongside.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ScanModule } from '../../../shared/dialogs/scan/scan.module';
import { loadStandardSideMenu } from '../../../shared/side-menu/load-side-menu';
import { editionRoutes } from '../../shared/edition-routes';
import { DantoroHomePageComponent } from './dantoro-home-page.component';
import { DantoroRootComponent } from './dantoro-root.component';

/**
 * The side menu is passed as a loader function, not called here, so nothing is loaded while the
 * table is built.
 */
const ROUTES = editionRoutes({
  root: DantoroRootComponent,
  home: DantoroHomePageComponent,
  sideMenu: loadStandardSideMenu,
  memberPages: ['membership', 'rewards'],
});

/** The app’s pages of Dantoro. */
@NgModule({ imports: [ScanModule, RouterModule.forChild(ROUTES)] })
export class DantoroModule {
  /**
   * Shares the very array that was registered, so the two cannot differ.
   */
  static readonly routes = ROUTES;
}
