/*
 * Describes the pages of this edition once, as a constant, and gives that to the router. The scan
 * module is imported next to it.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ScanModule } from '../../../shared/dialogs/scan/scan.module';
import { loadStandardSideMenu } from '../../../shared/side-menu/load-side-menu';
import { editionRoutes } from '../../shared/edition-routes';
import { CorveshHomePageComponent } from './corvesh-home-page.component';
import { CorveshRootComponent } from './corvesh-root.component';

/**
 * Built before the class below, because its decorator and its static field both read it.
 */
const ROUTES = editionRoutes({
  root: CorveshRootComponent,
  home: CorveshHomePageComponent,
  sideMenu: loadStandardSideMenu,
  memberPages: ['membership', 'rewards'],
});

/** The app’s pages of Corvesh. */
@NgModule({ imports: [ScanModule, RouterModule.forChild(ROUTES)] })
export class CorveshModule {
  /**
   * Gives other code the registered routes without creating the module.
   */
  static readonly routes = ROUTES;
}
