/*
 * Registers with a fixed set of fields in a form that verifies the phone number with a four-digit
 * code. The request for a code already carries the person's details; checking the code yields a
 * token, which the final request sends in place of the code. The marketing opt-in is shared
 * between the form and the code request.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ADDRESSES } from '../../../../engine/login/login-requests';
import type { RegField } from '../../../../util/forms/form-definitions';
import { marketingOptIn } from '../../common/marketing-opt-in';
import { OneForm, type RegistrationRequests } from '../../common/one-form/one-form';
import { OneFormRegisterPage } from '../../common/one-form/one-form-register-page';
import { OneFormComponent } from '../../common/one-form/one-form.component';
import { PartnerLoginService } from '../partner-login.service';

/** The programme asks every brand's members for these, whatever the brand has configured. */
const FIELDS: RegField[] = [
  { name: 'firstName', input: 'text', title: 'crm.login.register-page.first-name' },
  { name: 'lastName', input: 'text', title: 'crm.login.register-page.last-name' },
  { name: 'email', input: 'email', title: 'crm.login.register-page.email' },
  { name: 'phone', input: 'phone', title: 'crm.login.register-page.phone' },
];

/** A code only reaches a number of nine digits with the zero that people leave out. */
const dialled = (phone?: string | null) => (phone?.length === 9 ? `0${phone}` : (phone ?? ''));

/** Makes a visitor a member of a Vistrelle programme. */
@Component({
  selector: 'app-vistrelle-register-page',
  imports: [OneFormComponent],
  template: `<app-one-form [form]="form" [isOpen]="true" (submitted)="register()" />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class VistrelleRegisterPageComponent extends OneFormRegisterPage {
  private readonly vistrelleLoginService = inject(PartnerLoginService);

  /**
   * Must be initialised before form, which takes it as an opt-in.
   */
  private readonly marketing = marketingOptIn(true);
  protected readonly form = new OneForm({
    fields: this.fields(),
    labels: 'own',
    values: Object(history.state).loginData,
    verifies: 'phone',
    codeNeeds: 'form',
    codeLength: 4,
    resendSeconds: 120,
    optIns: { marketing: this.marketing },
    consents: [],
    requests: this.requests(),
  });

  /**
   * Answers no as soon as the form's isCodeAsked is true, so the passwords then stay.
   */
  protected override emptiesPasswords(): boolean {
    return !this.form.isCodeAsked;
  }

  protected welcome(): void {
    this.form.tell('register-success', () =>
      this.routingService.goHome(this.routingService.getCurrentRoute()),
    );
  }

  /**
   * Makes copies, so the shared FIELDS constant keeps its translation keys. The brand's own phone
   * field contributes nothing but its regex, which is undefined when there is no such field.
   */
  private fields(): RegField[] {
    const configured = this.context.form?.regFields?.find(({ name }) => name === 'phone');
    return FIELDS.map((field) => ({
      ...field,
      title: this.t.instant(field.title!),
      required: true,
      // The brand may say which numbers are valid.
      ...(field.name === 'phone' && { regex: configured?.regex }),
    }));
  }

  private requests(): RegistrationRequests {
    const service = this.vistrelleLoginService;
    return {
      // Takes confirm out of what is sent. The number gets its zero here, so 123456789 becomes
      // 0123456789, while one of ten digits stays as it is.
      sendCode: (type, { confirm, phone, ...member }) =>
        this.dataService.postWithParams(ADDRESSES.member, {
          ...member,
          phone: dialled(phone),
          marketing: this.marketing.control.value,
          crmId: this.context.crm?.id,
          verify: 'before',
          type,
        }),
      // Must change the number in the same way as sendCode, or the code would be checked against
      // another number than it was sent to.
      checkCode: (_, { countryCode, phone }, code) =>
        service.verifySmsCode(countryCode ?? '', dialled(phone), code),
      // The record's number is passed on as typed, without the added zero. The code is overridden
      // with null because the token stands for it.
      register: (record, token) => service.sendRegisterData({ ...record, code: null, token }),
    };
  }
}
