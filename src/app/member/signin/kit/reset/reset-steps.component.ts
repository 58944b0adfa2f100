/*
 * Shows the account step at stage 0 and the code step at any other stage. The page must therefore
 * put its password step in place of this component at stage 2.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { CodeResetPage } from './code-reset-page';
import { ResetAccountComponent } from './reset-account.component';
import { ResetCodeComponent } from './reset-code.component';

/** The steps before the new password, which are the same for every reset by code. */
@Component({
  selector: 'app-reset-steps',
  imports: [ResetAccountComponent, ResetCodeComponent],
  template: `
    @if (page.stage === 0) {
      <app-reset-account
        [type]="page.resetType"
        [form]="page.accountForm"
        (submitted)="page.resetSubmit()"
      />
    } @else {
      <app-reset-code
        [code]="page.code"
        [account]="page.account"
        (submitted)="page.otpSubmit()"
        (resend)="page.resendOtpCode()"
      />
    }
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ResetStepsComponent {
  /**
   * Holds the forms and the stage itself, so what was typed outlives the switch between the steps.
   * The members that the template uses must stay public.
   */
  @Input({ required: true }) page!: CodeResetPage;
}
