/*
 * Hands guestPages a map from three child paths, the empty one, reset and register, to loaders,
 * and registers the result as child routes, so each page's code is imported only when its loader
 * runs.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { guestPages } from '../common/guest-pages';

const PAGES = guestPages({
  '': () =>
    import('./login/quadrell-login-page.component').then((file) => file.QuadrellLoginPageComponent),
  reset: () =>
    import('./reset/quadrell-reset-page.component').then((file) => file.QuadrellResetPageComponent),
  register: () =>
    import('./register/quadrell-register-page.component').then(
      (file) => file.QuadrellRegisterPageComponent,
    ),
});

/** Sign-in with a Quadrell programme. */
@NgModule({ imports: [RouterModule.forChild(PAGES)] })
export class QuadrellModule {}
