import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { SignInDialogComponent } from './sign-in/sign-in-dialog.component';

/** Sign-in and registration. So far a member can only sign in by number. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: 'login/brand/:brandId', component: SignInDialogComponent },
      { path: 'login/group/:groupId', component: SignInDialogComponent },
    ]),
  ],
})
export class AuthModule {}
