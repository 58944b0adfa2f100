/*
 * Resets a password with a code, on top of the shared CodeResetPage, which drives the order of the
 * steps and calls the hooks overridden here. They choose the kind of contact, react to a sent,
 * accepted or refused code, and decide where to go at the end. The requests object is provided by
 * the component itself, so what it remembers of the account lasts no longer than the page.
 */
import { ChangeDetectionStrategy, Component, inject, ViewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContactType } from '../../../../engine/login/login-records';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';
import { readFailure } from '../../../../ui/failure';
import { CodeEntryComponent } from '../../../signin/kit/fields/code-entry.component';
import { NewPasswordComponent } from '../../../signin/kit/fields/new-password.component';
import { SignInFrameComponent } from '../../../signin/kit/frame/sign-in-frame.component';
import { CodeResetPage } from '../../../signin/kit/reset/code-reset-page';
import { newPasswordForm } from '../../../signin/kit/reset/new-password-form';
import { ResetAccountComponent } from '../../../signin/kit/reset/reset-account.component';
import { verifiedContact } from '../../../signin/kit/staged/sign-in-rules';
import { CodeHeadComponent } from '../code/code-head.component';
import { PentavioResetRequests } from './pentavio-reset-requests';

/** Sets a forgotten password: the account, the code that went there, the new password. */
@Component({
  selector: 'app-reset-page',
  imports: [
    CodeEntryComponent,
    CodeHeadComponent,
    NewPasswordComponent,
    ReactiveFormsModule,
    ResetAccountComponent,
    SignInFrameComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  providers: [PentavioResetRequests],
  templateUrl: './pentavio-reset-page.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PentavioResetPageComponent extends CodeResetPage {
  protected readonly requests = inject(PentavioResetRequests);
  readonly passwordForm = newPasswordForm();

  @ViewChild(CodeEntryComponent) private codeEntry?: CodeEntryComponent;

  override otpSubmit(): void {
    // An incomplete code is not sent, whichever way the submit was triggered.
    if (this.code.isComplete) super.otpSubmit();
  }

  protected override typeOfAccount(): ContactType {
    return verifiedContact(this.context.crm);
  }

  /** The countdown runs already, from the request on. */
  protected override codeSent(): void {
    this.stage = 1;
  }

  protected override codeAccepted(token: string | undefined): void {
    // An accepted code is worth nothing without a token, because the new password is set with it.
    // Without one, or with an empty one, the entry is cleared and the user stays at this step.
    if (token) return super.codeAccepted(token);
    this.code.control.reset('');
    this.dialogService.showAlert(
      this.t.instant('crm.login.reset-page.token-fail'),
      this.t.instant('crm.login.reset-page.token-fail-msg'),
    );
  }

  /** What is wrong with the code stands under it. */
  protected override codeRefused(error: unknown): void {
    // Status 401 means a wrong code, so the cursor returns to the entry; other failures get a
    // dialog.
    if (readFailure(error).status === 401) this.codeEntry?.focus();
    else this.dialogService.showError(error, false);
  }

  protected override leadOn(): void {
    this.routingService.goLogin();
  }

  protected override passwordRefused(error: unknown): void {
    // Both password fields are emptied before the shared handling, so the user types the pair
    // again.
    this.passwordForm.reset();
    super.passwordRefused(error);
  }
}
