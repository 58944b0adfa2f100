/*
 * Makes the routes of this edition from its components and registers them as child routes,
 * together with the scan module.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ScanModule } from '../../../shared/dialogs/scan/scan.module';
import { loadStandardSideMenu } from '../../../shared/side-menu/load-side-menu';
import { editionRoutes } from '../../shared/edition-routes';
import { QuiloHkHomePageComponent } from './quilo-hk-home-page.component';
import { QuiloHkRootComponent } from './quilo-hk-root.component';

/**
 * A constant outside the class, so that the decorator and the static field share one table. Here
 * the member pages also include the directory.
 */
const ROUTES = editionRoutes({
  root: QuiloHkRootComponent,
  home: QuiloHkHomePageComponent,
  sideMenu: loadStandardSideMenu,
  memberPages: ['membership', 'rewards', 'directory'],
});

/** The app’s pages of Quilo in Hong Kong. */
@NgModule({ imports: [ScanModule, RouterModule.forChild(ROUTES)] })
export class QuiloHkModule {
  /**
   * Lets the routes be read from the class itself.
   */
  static readonly routes = ROUTES;
}
