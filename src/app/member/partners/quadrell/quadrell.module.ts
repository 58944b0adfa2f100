import { NgModule } from '@angular/core';
import { type Route, RouterModule, type Routes } from '@angular/router';
import { SignedOutGuard } from '../../signin/shell/signed-out.guard';

function page(path: string, loadComponent: Route['loadComponent'], data?: Route['data']): Route {
  return { path, loadComponent, canActivate: [SignedOutGuard], data };
}

const PAGES: Routes = [
  page('', () =>
    import('./login/quadrell-login-page.component').then((file) => file.QuadrellLoginPageComponent),
  ),
  page('reset', () =>
    import('./reset/quadrell-reset-page.component').then((file) => file.QuadrellResetPageComponent),
  ),
  page(
    'register',
    () =>
      import('./register/quadrell-register-page.component').then(
        (file) => file.QuadrellRegisterPageComponent,
      ),
    // Whatever opens above the form brings it back as it was.
    { reuse: true },
  ),
];

/** Sign-in with a Quadrell programme. */
@NgModule({ imports: [RouterModule.forChild(PAGES)] })
export class QuadrellModule {}
