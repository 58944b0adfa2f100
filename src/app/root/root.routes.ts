import { inject } from '@angular/core';
import type { CanActivateChildFn, CanMatchFn, LoadChildren, Route, Routes } from '@angular/router';
import { EmptyComponent } from './empty.component';
import { FEATURE_LOADERS } from './feature-loaders';
import { opensMenu } from './host-page/first-texts';
import type { FrameData } from './outlets/frame-styles';
import { AllTexts } from './start/all-texts';

const { app, auth, byod, crm, dialog, directory, home, queue, test } = FEATURE_LOADERS;

const ITEM_DIALOG: FrameData = { width: '600px', height: '700px' };
const SQUARE: FrameData = { width: '700px', height: '700px' };
const POPUP: FrameData = { width: 'auto', height: 'auto' };
const DRAWER: FrameData = { width: '100%', height: '100%', background: 'transparent' };

const hasAllTexts: CanActivateChildFn = () => inject(AllTexts).load();
const hasItsTexts: CanActivateChildFn = (_page, { url }) =>
  opensMenu(url) || inject(AllTexts).load();

function page(path: string, loadChildren: LoadChildren): Route {
  return { path, loadChildren, canActivateChild: [hasItsTexts] };
}

function modal(path: string, loadChildren: LoadChildren, frame: FrameData): Route {
  const data = { modal: true, ...frame };
  return { path, loadChildren, outlet: 'modal', data, canActivateChild: [hasAllTexts] };
}

function bottom(path: string, loadChildren: LoadChildren, frame: FrameData): Route {
  const data = { bottom: true, ...frame };
  return { path, loadChildren, outlet: 'bottom', data, canActivateChild: [hasAllTexts] };
}

const hasRest: CanMatchFn = ({ path }, segments) =>
  segments.length > (path?.split('/').length ?? 0);

/** A bare path would stop at this entry even without a page for it, and never reach a twin. */
function withRest(route: Route): Route {
  return { ...route, canMatch: [hasRest] };
}

/**
 * Entries are tried in order, and one counts only when its module has a route for the rest of the
 * address. So the brand's edition (`app`) may replace single pages of the entry after it.
 */
export const RootRoutes: Routes = [
  { path: '', pathMatch: 'full', component: EmptyComponent },
  page('app', app),
  page('home', home),
  page('order', byod),
  withRest(page('queue', app)),
  page('queue', queue),
  withRest(page('app/test', test)),
  withRest(page('test', test)),

  modal('order/dialog', dialog, ITEM_DIALOG),
  withRest(modal('directory', app, SQUARE)),
  modal('directory', directory, SQUARE),
  modal('popup', directory, POPUP),
  modal('side', directory, DRAWER),
  modal('appside', app, DRAWER),
  modal('crm', crm, SQUARE),
  withRest(modal('auth', app, SQUARE)),
  modal('auth', auth, SQUARE),

  bottom('auth', auth, ITEM_DIALOG),
  bottom('order/dialog', dialog, ITEM_DIALOG),
  bottom('directory', directory, SQUARE),
  bottom('crm', crm, SQUARE),

  page('crm', crm),
  page('auth', auth),
  page('directory', directory),
  withRest(modal('test', test, SQUARE)),
];
