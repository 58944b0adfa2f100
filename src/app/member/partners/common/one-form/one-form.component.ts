/*
 * Puts a registration on screen around a OneForm that the surrounding page hands in, so fields,
 * code and consent live in that object and not here. The getters read it afresh at each change
 * detection, which lets the texts follow the progress of the code. A request for a code goes
 * straight to the form, and the page hears of a submit through the output.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
  ViewChild,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../../core/context/member/member-context';
import { SettingManager } from '../../../../core/context/setting-manager';
import { TextFieldComponent } from '../../../../shared/forms/text-field.component';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';
import { ConsentComponent } from '../../../signin/kit/consent/consent.component';
import { CodeRequestComponent } from '../../../signin/kit/fields/code-request.component';
import { NewPasswordComponent } from '../../../signin/kit/fields/new-password.component';
import { ShowsFirstError } from '../../../signin/kit/fields/shows-first-error.directive';
import { SignInFrameComponent } from '../../../signin/kit/frame/sign-in-frame.component';
import { RegistrationFieldsComponent } from '../registration-fields.component';
import type { OneForm } from './one-form';

/** The whole screen of a registration on one form. Its content stands below the passwords. */
@Component({
  selector: 'app-one-form',
  imports: [
    CodeRequestComponent,
    ConsentComponent,
    NewPasswordComponent,
    ReactiveFormsModule,
    RegistrationFieldsComponent,
    ShowsFirstError,
    SignInFrameComponent,
    SubBarComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './one-form.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OneFormComponent {
  protected readonly picksMonths = inject(SettingManager).get('crm.datePickerSkipDay', true);

  @Input({ required: true }) form!: OneForm;
  /** The programme takes new members. */
  @Input() isOpen = inject(MemberContext).canRegister();
  /** The key of what a password must be. */
  @Input() passwordHint = 'crm.login.register-page.password-hint';
  @Output() readonly submitted = new EventEmitter<void>();

  /**
   * Undefined until the view has been rendered, hence the optional call in askForCode.
   */
  @ViewChild(ShowsFirstError) private errors?: ShowsFirstError;

  protected get labels() {
    return this.form.setup.labels;
  }

  /**
   * The names under which the opt-ins are sent are dropped here. The array is new at each read,
   * but the controls in it stay the same, so ticks are kept.
   */
  protected get optIns() {
    return Object.values(this.form.setup.optIns);
  }

  /**
   * The order matters: a proved contact wins over a running request, and that over the countdown.
   * With 42 seconds left the key is that of the resend timer, with 0 that of a plain request.
   */
  protected get codeButton(): string {
    const { code, isVerified } = this.form;
    if (isVerified) return 'crm.login.register-page.msg.code-passed';
    if (code.isRequesting) return 'crm.login.register-page.otp-btn-loading';
    return code.secondsLeft
      ? 'crm.login.reset-page.resend-timer'
      : 'crm.login.register-page.otp-btn';
  }

  /**
   * The callback runs only after the alert about a lacking entry, and looks the directive up at
   * that moment.
   */
  protected askForCode(): void {
    this.form.askForCode(() => this.errors?.showFirstError());
  }
}
