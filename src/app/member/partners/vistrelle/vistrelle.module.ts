import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { guestPages } from '../common/guest-pages';

const PAGES = guestPages({
  '': () =>
    import('./login/vistrelle-login-page.component').then(
      (file) => file.VistrelleLoginPageComponent,
    ),
  register: () =>
    import('./register/vistrelle-register-page.component').then(
      (file) => file.VistrelleRegisterPageComponent,
    ),
});

/** Sign-in with a Vistrelle programme, which sets forgotten passwords on a page of its own. */
@NgModule({ imports: [RouterModule.forChild(PAGES)] })
export class VistrelleModule {}
