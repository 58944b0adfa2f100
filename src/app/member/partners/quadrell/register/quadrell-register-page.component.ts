/*
 * Builds one form from the registration fields of the context and three opt-ins, and gives it the
 * requests that send a code, check it and register. The template draws this form and calls the
 * inherited register() on submission. Fields missing from the context give an empty list rather
 * than an error.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl } from '@angular/forms';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import type { OptIn } from '../../../signin/kit/consent/consent';
import { OneForm, type RegistrationRequests } from '../../common/one-form/one-form';
import { OneFormRegisterPage } from '../../common/one-form/one-form-register-page';
import { OneFormComponent } from '../../common/one-form/one-form.component';
import { QuadrellBasePage } from '../quadrell-base-page';

/** Makes a visitor a member of a Quadrell programme. */
@Component({
  selector: 'app-quadrell-register-page',
  imports: [OneFormComponent],
  template: `<app-one-form [form]="form" (submitted)="register()" />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuadrellRegisterPageComponent extends QuadrellBasePage(OneFormRegisterPage) {
  /**
   * The initialiser calls optIn() and requests() at once, so the translations and the login
   * service they read must already be set up by the base class.
   */
  protected readonly form = new OneForm({
    fields: this.context.form?.regFields ?? [],
    labels: 'translated',
    codeNeeds: 'account',
    resendSeconds: 30,
    optIns: {
      optinDqz: this.optIn('2-1', '2-2', '2-3'),
      optinOthers: this.optIn('3'),
      optinSP: this.optIn('4'),
    },
    referral: '',
    consents: ['passive'],
    requests: this.requests(),
  });

  protected override answered(member: MemberRecord): void {
    super.answered(member);
    // The way back to the page, or home, would close the alert.
    void this.routingService.historySettled().then(() => this.form.tell('register-success'));
  }

  protected welcome(): void {
    this.routingService.goHome(this.routingService.getCurrentRoute());
  }

  /**
   * The contact type picks the request: email needs the address alone, while a phone code is
   * requested with email and password as well. Missing text goes out as an empty string, but email
   * and password are passed on as they are.
   */
  private requests(): RegistrationRequests {
    const service = this.dantoroLoginService;
    return {
      sendCode: (type, { countryCode, phone, email, password }) =>
        type === 'email'
          ? service.requestEmailOtpForRegistration(email ?? '')
          : service.requestPhoneOtpForRegistration(countryCode ?? '', phone ?? '', email, password),
      checkCode: (type, { countryCode, phone, email }, code) =>
        type === 'email'
          ? service.verifyEmailCode(email ?? '', code)
          : service.verifySmsCode(countryCode ?? '', phone ?? '', code),
      register: (record, token) => service.register(record, token),
    };
  }

  /** @param parts Of the sentence; the second stands out. */
  private optIn(...parts: string[]): OptIn {
    // Three parts such as '2-1', '2-2' and '2-3' give label, emphasis and rest; a single '3' gives
    // a label and leaves the other two undefined. The texts are translated once, when the form is
    // built.
    const [label, emphasis, rest] = parts.map((part) =>
      this.t.instant(`crm.login.register-page.dantoro.registerCondition${part}`),
    );
    return { control: new FormControl(false), label, emphasis, rest };
  }
}
