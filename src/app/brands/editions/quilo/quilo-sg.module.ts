/*
 * Builds the edition's route table from its root, its home page, the standard side menu and three
 * member pages. The same array is registered with the router through forChild and exposed as a
 * static field, so the two cannot differ.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ScanModule } from '../../../shared/dialogs/scan/scan.module';
import { loadStandardSideMenu } from '../../../shared/side-menu/load-side-menu';
import { editionRoutes } from '../../shared/edition-routes';
import { QuiloSgHomePageComponent } from './quilo-sg-home-page.component';
import { QuiloSgRootComponent } from './quilo-sg-root.component';

const ROUTES = editionRoutes({
  root: QuiloSgRootComponent,
  home: QuiloSgHomePageComponent,
  sideMenu: loadStandardSideMenu,
  memberPages: ['membership', 'rewards', 'directory'],
});

/** The app’s pages of Quilo in Singapore. */
@NgModule({ imports: [ScanModule, RouterModule.forChild(ROUTES)] })
export class QuiloSgModule {
  static readonly routes = ROUTES;
}
