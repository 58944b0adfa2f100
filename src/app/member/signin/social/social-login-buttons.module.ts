import { NgModule } from '@angular/core';
import { SocialLoginButtonComponent } from './social-login-button.component';

/** The buttons of the outside accounts, for the sign-in pages. */
@NgModule({ imports: [SocialLoginButtonComponent], exports: [SocialLoginButtonComponent] })
export class SocialLoginButtonsModule {}
