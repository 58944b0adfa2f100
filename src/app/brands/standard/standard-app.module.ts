import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ScanModule } from '../../shared/dialogs/scan/scan.module';
import { loadStandardSideMenu } from '../../shared/side-menu/load-side-menu';
import { editionRoutes } from '../shared/edition-routes';
import { StandardHomePageComponent } from './home/standard-home-page.component';
import { StandardAppRootComponent } from './standard-app-root.component';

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
