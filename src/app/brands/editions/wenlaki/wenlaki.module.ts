/*
 * Builds the edition's route table from its own root and home page, the standard side menu and two
 * member pages. The same array goes to the router through forChild and to the static field, so
 * both stay in step.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ScanModule } from '../../../shared/dialogs/scan/scan.module';
import { loadStandardSideMenu } from '../../../shared/side-menu/load-side-menu';
import { editionRoutes } from '../../shared/edition-routes';
import { WenlakiHomePageComponent } from './wenlaki-home-page.component';
import { WenlakiRootComponent } from './wenlaki-root.component';

const ROUTES = editionRoutes({
  root: WenlakiRootComponent,
  home: WenlakiHomePageComponent,
  sideMenu: loadStandardSideMenu,
  memberPages: ['membership', 'rewards'],
  namesScreens: false,
});

/** The app’s pages of Wenlaki. */
@NgModule({ imports: [ScanModule, RouterModule.forChild(ROUTES)] })
export class WenlakiModule {
  static readonly routes = ROUTES;
}
