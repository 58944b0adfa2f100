/*
 * Collects a phone number and a password in one form group and turns them into the parameters of
 * the login request, which the partner service sends. The other ways out of the page are
 * registration, a page for forgotten passwords outside the app, and going on as a guest.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, type FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';
import { ContactFieldsComponent } from '../../../signin/kit/fields/contact-fields.component';
import { makeContactForms } from '../../../signin/kit/fields/contact-forms';
import { FocusesFirstField } from '../../../signin/kit/fields/focuses-first-field.directive';
import { SignInFrameComponent } from '../../../signin/kit/frame/sign-in-frame.component';
import { CredentialsComponent } from '../../../signin/kit/staged/credentials.component';
import { SignInIntroComponent } from '../../../signin/kit/staged/sign-in-intro.component';
import { admitsGuests } from '../../../signin/kit/staged/ways-out';
import { DirectSignInPage } from '../../common/direct-sign-in-page';
import { PartnerLoginService } from '../partner-login.service';

/** Signs in with a phone number and a password. */
@Component({
  selector: 'app-vistrelle-login-page',
  imports: [
    ContactFieldsComponent,
    CredentialsComponent,
    FocusesFirstField,
    ReactiveFormsModule,
    SignInFrameComponent,
    SignInIntroComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './vistrelle-login-page.component.html',
  styleUrl: '../../common/below-form.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class VistrelleLoginPageComponent extends DirectSignInPage {
  private readonly vistrelleLoginService = inject(PartnerLoginService);

  /**
   * Must stand before loginForm, because makeForm() adds this control to the group while the
   * fields are being initialised.
   */
  protected readonly password = new FormControl('', Validators.required);
  protected readonly loginForm = this.makeForm();
  protected readonly admitsGuests = admitsGuests(this.settingManager);

  /**
   * The number goes out as username, without its country code, which travels in a field of its
   * own: +852 and 55120101 stay two values.
   */
  protected credentials(): object {
    const { countryCode, phone, password } = this.loginForm.getRawValue();
    return { countryCode, username: phone, password, type: 'crm', country: this.context.country };
  }

  protected override login(params: object): Observable<MemberRecord> {
    return this.vistrelleLoginService.login(params);
  }

  protected registerClicked(): void {
    this.vistrelleLoginService.goRegisterPage(null, this.context.form?.countryCode, '');
  }

  protected resetPassword(): void {
    // Any missing link in the chain, from crm to url, gives undefined and leads to the alert
    // instead of an exception.
    const page = this.context.crm?.links?.['forgetpw']?.url;
    if (page) this.platformService.openExternalLink(page);
    else this.dialogService.showAlert('Internal Errpr', 'pleaase setup the  reset-password link');
  }

  /**
   * Drops the stored return address and marks the visitor as a guest before the dialog is
   * submitted, so whoever reacts to the result finds both already done.
   */
  protected continueAsGuest(): void {
    this.outcome.returnAddress.forget();
    this.memberContext.continueAsGuest = true;
    this.dialogService.submitAuxDialog({ continueAsGuest: true }, true);
  }

  /**
   * Extends the phone group instead of wrapping it, so the group's validity covers the password
   * too and getRawValue() returns all three values side by side.
   */
  private makeForm(): FormGroup {
    const { phone } = makeContactForms(this.context.form);
    phone.addControl('password', this.password);
    return phone;
  }
}
