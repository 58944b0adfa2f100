import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { guestPages } from '../common/guest-pages';

const PAGES = guestPages({
  '': () => import('./olvane-login-page.component').then((file) => file.OlvaneLoginPageComponent),
});

/** Sign-in with a programme whose members have a number, and no password. */
@NgModule({ imports: [RouterModule.forChild(PAGES)] })
export class OlvaneLoginModule {}
