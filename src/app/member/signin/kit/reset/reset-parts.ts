import { TranslatePipe } from '@ngx-translate/core';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';
import { SignInFrameComponent } from '../frame/sign-in-frame.component';
import { ResetPasswordComponent } from './reset-password.component';
import { ResetStepsComponent } from './reset-steps.component';

/** What `code-reset-page.html` needs, the template of a reset page without anything of its own. */
export const RESET_PARTS = [
  ResetPasswordComponent,
  ResetStepsComponent,
  SignInFrameComponent,
  SubBarComponent,
  TranslatePipe,
];
