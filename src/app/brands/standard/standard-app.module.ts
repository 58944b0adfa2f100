import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { loadStandardSideMenu } from '../../shared/side-menu/load-side-menu';
import { ScanModule } from '../../shared/dialogs/scan/scan.module';
import { editionRoutes } from '../shared/edition-routes';
import { StandardAppRootComponent } from './standard-app-root.component';
import { StandardHomePageComponent } from './home/standard-home-page.component';

const ROUTES = editionRoutes({
  root: StandardAppRootComponent,
  home: StandardHomePageComponent,
  sideMenu: loadStandardSideMenu,
  memberPages: ['membership', 'stamps'],
});

/** The app's pages of a brand without an edition of its own. Editions put their own rows first. */
@NgModule({ imports: [ScanModule, RouterModule.forChild(ROUTES)] })
export class StandardAppModule {
  static readonly routes = ROUTES;
}
