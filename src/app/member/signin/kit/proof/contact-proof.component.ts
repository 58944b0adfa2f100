/*
 * Draws a `ContactProof` that the page makes and hands in, and sends a tap on the button back to
 * its `request`. Readiness asks for `!invalid` rather than `valid`: a contact form locked by an
 * earlier request is disabled and counts as neither, so a code can still be requested again.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CodeRequestComponent } from '../fields/code-request.component';
import { ContactFieldsComponent } from '../fields/contact-fields.component';
import type { ContactProof } from './contact-proof';

/** The contact to prove, the way to its code, and the code. */
@Component({
  selector: 'app-contact-proof',
  imports: [CodeRequestComponent, ContactFieldsComponent, TranslatePipe],
  template: `
    <app-contact-fields
      phoneLabel="crm.login.fill-profile-page.phone"
      emailLabel="crm.login.fill-profile-page.email"
      phoneInvalid="crm.login.register-page.msg.phone-invalid"
      [type]="proof.type"
      [form]="proof.contactForm"
    />
    <app-code-request
      [code]="proof.code"
      [text]="buttonText | translate: { time: proof.code.secondsLeft }"
      [label]="'crm.login.fill-profile-page.verify' | translate"
      [isReady]="proof.code.canRequest && !proof.contactForm.invalid"
      [isPassed]="proof.isVerified"
      (requested)="proof.request()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ContactProofComponent {
  @Input({ required: true }) proof!: ContactProof;

  /**
   * Being verified wins over the countdown. Otherwise 42 seconds left gives `otp-time` with 42 as
   * its time, and none left gives `phone-otp` for a phone.
   */
  protected get buttonText(): string {
    const page = 'crm.login.fill-profile-page';
    if (this.proof.isVerified) return `${page}.code-passed`;
    return `${page}.${this.proof.code.secondsLeft ? 'otp-time' : `${this.proof.type}-otp`}`;
  }
}
