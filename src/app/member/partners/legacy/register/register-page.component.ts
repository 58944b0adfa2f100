/*
 * Sets up the single registration form of the older flow and connects it to the login service. The
 * form is built once, while the page is created, from the registration fields of the context, the
 * settings and the navigation parameters. It receives its requests as functions, so sending a
 * code, checking it and registering all run through the closures made here, and the two code steps
 * are tracked on the way. The base class handles the submit, and this page adds what follows a
 * success.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { ContactType, Identity } from '../../../../engine/login/login-records';
import { LoginService } from '../../../../engine/login/login.service';
import { requestsFor } from '../../../signin/kit/staged/contact-requests';
import { marketingOptIn } from '../../common/marketing-opt-in';
import { OneForm, type RegistrationRequests } from '../../common/one-form/one-form';
import { OneFormRegisterPage } from '../../common/one-form/one-form-register-page';
import { OneFormComponent } from '../../common/one-form/one-form.component';

/** What a password should have. These lines are the same in every language. */
const PASSWORD_ADVICE = [
  '1 uppercase letter',
  '1 lowercase letter',
  '1 number',
  '8 characters',
  '1 speical characters e.g. !@#?',
  'No spaces',
];

/** Registration of the older flow. */
@Component({
  selector: 'app-register-page',
  imports: [OneFormComponent],
  template: `
    <app-one-form passwordHint="" [form]="form" (submitted)="register()">
      <ul lang="en">
        @for (line of advice; track line) {
          <li>{{ line }}</li>
        }
      </ul>
    </app-one-form>
  `,
  styles: `
    ul {
      columns: 2;
      margin: calc(-1 * var(--gap-close)) 0 var(--gap-wide);
      padding: 0;
      font: var(--type-small);
      color: var(--ink-soft);
      list-style: none;
    }

    li {
      break-inside: avoid;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RegisterPageComponent extends OneFormRegisterPage {
  /**
   * Has to stand above the form: fields are initialised in order, and requests() already reads
   * this service while the form is being built.
   */
  private readonly loginService = inject(LoginService);

  protected readonly advice = PASSWORD_ADVICE;
  /**
   * Without a form definition the list of fields is empty, and without a referral parameter the
   * referral is an empty text, so the form gets a value in either case.
   */
  protected readonly form = new OneForm({
    fields: this.context.form?.regFields ?? [],
    labels: 'own',
    codeNeeds: 'contact',
    resendSeconds: 30,
    optIns: {
      marketing: marketingOptIn(this.settingManager.get('marketingDefault', true)),
    },
    referral: this.navParams.get('referral') ?? '',
    consents: ['passiveTick', 'passive'],
    requests: this.requests(),
  });

  protected override emptiesPasswords(): boolean {
    return true;
  }

  protected welcome(): void {
    // Closing is handed over as a callback instead of being called here, so the message comes
    // first and the form decides when the modals close.
    this.form.tell('register-success', () => this.routingService.navigateCloseAllModal());
  }

  private requests(): RegistrationRequests {
    const { loginService, analyticsService } = this;
    // Makes the requests anew at each call, so they fit the type and contact passed in at that
    // moment, even if the member corrected the contact after the first code.
    const of = (type: ContactType, contact: Identity) => requestsFor(type, contact, loginService);
    return {
      sendCode: (type, contact) => {
        // Tracked before the request is made, so an attempt that fails is counted as well.
        analyticsService.trackRequestOtp(type, 'register');
        return of(type, contact).sendFirstCode();
      },
      checkCode: (type, contact, code) => {
        analyticsService.trackVerifyOtp(type, 'register');
        return of(type, contact).verify(code);
      },
      register: (record, token) => loginService.register(record, token),
    };
  }
}
