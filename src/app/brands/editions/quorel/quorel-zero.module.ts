/*
 * Builds the edition's route table with two member pages, registers it through forChild and
 * exposes the same array as a static field.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ScanModule } from '../../../shared/dialogs/scan/scan.module';
import { editionRoutes } from '../../shared/edition-routes';
import { QuorelHomePageComponent } from './quorel-home-page.component';
import { QuorelRootComponent } from './quorel-root.component';

const ROUTES = editionRoutes({
  root: QuorelRootComponent,
  home: QuorelHomePageComponent,
  // The dynamic import keeps the side menu's code out of the first load until the function is
  // called.
  sideMenu: async () => (await import('./quorel-side-menu.component')).QuorelSideMenuComponent,
  memberPages: ['membership', 'rewards'],
  namesScreens: false,
});

/** The app’s pages of Quorel. */
@NgModule({ imports: [ScanModule, RouterModule.forChild(ROUTES)] })
export class QuorelZeroModule {
  static readonly routes = ROUTES;
}
