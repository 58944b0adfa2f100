import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { guestPages } from '../common/guest-pages';

const PAGES = guestPages({
  '': () =>
    import('./login/pentavio-login-page.component').then((file) => file.PentavioLoginPageComponent),
  reset: () =>
    import('./reset/pentavio-reset-page.component').then((file) => file.PentavioResetPageComponent),
  register: () =>
    import('./register/pentavio-register-page.component').then(
      (file) => file.PentavioRegisterPageComponent,
    ),
  bind: () =>
    import('./bind/pentavio-bind-page.component').then((file) => file.PentavioBindPageComponent),
});

/** Sign-in with a Pentavio programme: its members have a password, and may bring a card along. */
@NgModule({ imports: [RouterModule.forChild(PAGES)] })
export class PentavioModule {}
