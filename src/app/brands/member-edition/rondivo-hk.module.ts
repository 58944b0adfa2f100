import { inject, NgModule, type Type } from '@angular/core';
import { type CanMatchFn, RouterModule, type Routes } from '@angular/router';
import { LazyLoadService } from '../../platform/container/lazy-load.service';
import { ScanModule } from '../../shared/dialogs/scan/scan.module';
import { editionRoutes } from '../shared/edition-routes';
import { RondivoHkHomePageComponent } from './home/rondivo-hk-home-page.component';
import { OWN_PAGES } from './own-pages';
import { RondivoHkRootComponent } from './rondivo-hk-root.component';

const memberHome = () => inject(LazyLoadService).import('memberHome') as Promise<Type<unknown>>;
const auth = async () => (await import('../../member')).loadAuthModule();
const legacySignIn = async () => (await import('../../member')).loadTessalyLegacyModule();
const onboarding = async () => (await import('../../member')).loadAccountPage('onboarding');
const queue = async () => (await import('./queue/rondivo-hk-queue.module')).RondivoHkQueueModule;
const standard = async () => (await import('../standard/standard-app.module')).StandardAppModule;

// Without these tests, each address that ends further down would fetch all of the modules above.
const isSignIn: CanMatchFn = (_route, [first]) => ['login', 'verify'].includes(first?.path);
const isStorePage: CanMatchFn = (_route, segments) =>
  segments[0]?.path === 'store' || segments.length > 2;
const isBelowPage: CanMatchFn = (_route, segments) =>
  segments[1]?.path === 'brand' && segments.length > 3;

const ROUTES: Routes = [
  { path: '', pathMatch: 'full', loadChildren: memberHome },
  { path: '', canMatch: [isSignIn], loadChildren: auth },
  ...editionRoutes({
    root: RondivoHkRootComponent,
    home: RondivoHkHomePageComponent,
    sideMenu: async () =>
      (await import('./menu/rondivo-hk-side-menu.component')).RondivoHkSideMenuComponent,
    memberPages: ['membership', 'rewards'],
    ownPages: OWN_PAGES,
  }),
  { path: 'login/brand/:brandId', loadChildren: legacySignIn },
  {
    path: 'onboarding/brand/:brandId',
    loadChildren: onboarding,
    data: { ownSize: { width: '1000px', height: '700px' } },
  },
  { path: '', canMatch: [isStorePage], loadChildren: queue },
  // A message of the inbox, a text of the settings: what the pages above do not serve themselves.
  { path: '', canMatch: [isBelowPage], loadChildren: standard },
];

/** The app’s pages of Rondivo, which has member pages and queues of its own. */
@NgModule({ imports: [ScanModule, RouterModule.forChild(ROUTES)] })
export class RondivoHkModule {
  static readonly routes = ROUTES;
}
