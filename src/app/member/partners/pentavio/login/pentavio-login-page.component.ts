/*
 * Signs a member in with one contact and a password, and leads on to the pages for a reset, a
 * registration and a card. The kind of contact is settled once, from the programme's settings,
 * when the page is created. It picks the contact form to which the password control is added, and
 * credentials() turns the values of that form into the sign-in record.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, type FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { brandOrGroup } from '../../../../platform/navigation/targets/home';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';
import { ContactFieldsComponent } from '../../../signin/kit/fields/contact-fields.component';
import { makeContactForms } from '../../../signin/kit/fields/contact-forms';
import { SignInFrameComponent } from '../../../signin/kit/frame/sign-in-frame.component';
import { CredentialsComponent } from '../../../signin/kit/staged/credentials.component';
import { SignInIntroComponent } from '../../../signin/kit/staged/sign-in-intro.component';
import { verifiedContact } from '../../../signin/kit/staged/sign-in-rules';
import { DirectSignInPage } from '../../common/direct-sign-in-page';

/** Signs in with the contact that the programme verifies, and a password. */
@Component({
  selector: 'app-login-page',
  imports: [
    ContactFieldsComponent,
    CredentialsComponent,
    ReactiveFormsModule,
    SignInFrameComponent,
    SignInIntroComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './pentavio-login-page.component.html',
  styleUrl: '../../common/below-form.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PentavioLoginPageComponent extends DirectSignInPage {
  protected override readonly setup = { method: 'email', registersPushToken: true };
  protected readonly loginType = verifiedContact(this.context.crm);
  protected readonly password = new FormControl('', Validators.required);
  /**
   * Initializers run from top to bottom, and makeForm() reads loginType and password, so both must
   * stay above this field.
   */
  protected readonly loginForm = this.makeForm();
  protected readonly canBindCard = this.settingManager.get('crm.pentavioEnableBindCard');

  protected credentials(): object {
    const { phone, email, countryCode, password } = this.loginForm.getRawValue();
    // The form for an email yields no phone, so the username falls back to the address. For a
    // phone, the username is the bare number, and the country code travels beside it.
    return { username: phone ?? email, password, type: 'crm', countryCode };
  }

  protected onResetPasswordClick(): void {
    this.open('reset');
  }

  protected onNewMemberClicked(): void {
    this.open('register');
  }

  protected onBindCardClicked(): void {
    this.open('pentavio/bind');
  }

  private makeForm(): FormGroup {
    const form = makeContactForms(this.context.form)[this.loginType];
    form.addControl('password', this.password);
    return form;
  }

  private open(page: string): void {
    // The name is appended to the login address of the current brand or group, so it has to match
    // a route there.
    this.routingService.navigateModal(`auth/login/${brandOrGroup(this.context)}/${page}`);
  }
}
