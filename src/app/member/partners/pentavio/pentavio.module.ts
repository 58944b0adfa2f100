import { NgModule } from '@angular/core';
import { type Route, RouterModule, type Routes } from '@angular/router';
import { SignedOutGuard } from '../../signin/shell/signed-out.guard';

function page(path: string, loadComponent: Route['loadComponent'], data?: Route['data']): Route {
  return { path, loadComponent, canActivate: [SignedOutGuard], data };
}

const PAGES: Routes = [
  page('', () =>
    import('./login/pentavio-login-page.component').then((file) => file.PentavioLoginPageComponent),
  ),
  page('reset', () =>
    import('./reset/pentavio-reset-page.component').then((file) => file.PentavioResetPageComponent),
  ),
  page(
    'register',
    () =>
      import('./register/pentavio-register-page.component').then(
        (file) => file.PentavioRegisterPageComponent,
      ),
    // Whatever opens above the form brings it back as it was.
    { reuse: true },
  ),
  page('bind', () =>
    import('./bind/pentavio-bind-page.component').then((file) => file.PentavioBindPageComponent),
  ),
];

/** Sign-in with a Pentavio programme: its members have a password, and may bring a card along. */
@NgModule({ imports: [RouterModule.forChild(PAGES)] })
export class PentavioModule {}
