/*
 * Gives brand and group addresses the same root component and the same child flows, each loaded on
 * demand.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { DEFAULT_FLOW, PARTNER_FLOWS } from './flows';
import { LoginRootComponent } from './shell/login-root.component';
import { SignedOutGuard } from './shell/signed-out.guard';

/**
 * Routes are tried in order, and an empty path matches as a prefix whatever is left of the
 * address, so it has to stand last.
 */
const FLOWS: Routes = [
  ...PARTNER_FLOWS.map(({ type, load }) => ({ path: type, loadChildren: load })),
  { path: DEFAULT_FLOW, redirectTo: '' },
  { path: '', loadChildren: () => import('./tessaly.module').then((file) => file.TessalyModule) },
];

/** Sign-in. The brand's loyalty programme decides which flow serves an address. */
@NgModule({
  imports: [
    RouterModule.forChild(
      ['brand/:brandId', 'group/:groupId'].map((path) => ({
        path,
        component: LoginRootComponent,
        children: FLOWS,
      })),
    ),
  ],
  providers: [SignedOutGuard],
})
export class LoginModule {}
