import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { CodeFieldComponent } from '../fields/code-field.component';
import { ContactFieldsComponent } from '../fields/contact-fields.component';
import { errorTextOf } from '../fields/field-errors';
import type { ContactProof } from './contact-proof';

const ERRORS = { codeIncorrect: 'crm.login.register-page.msg.code-incorrect' };

/** The contact to prove, the way to its code, and the code. */
@Component({
  selector: 'app-contact-proof',
  imports: [CodeFieldComponent, ContactFieldsComponent, IconComponent, TranslatePipe],
  template: `
    <app-contact-fields
      phoneLabel="crm.login.fill-profile-page.phone"
      emailLabel="crm.login.fill-profile-page.email"
      phoneInvalid="crm.login.register-page.msg.phone-invalid"
      [type]="proof.type"
      [form]="proof.contactForm"
    />
    <button
      type="button"
      class="button quiet wide"
      [class.passed]="proof.isVerified"
      [disabled]="!proof.code.canRequest || proof.isVerified || proof.contactForm.invalid"
      (click)="proof.request()"
    >
      @if (proof.isVerified) {
        <app-icon source="mat" name="check_circle" size="20" />
      }
      {{ buttonText | translate: { time: proof.code.secondsLeft } }}
    </button>
    @if (!proof.isVerified) {
      <app-code-field
        [control]="proof.code.control"
        [label]="'crm.login.fill-profile-page.verify' | translate"
        [errorKey]="errorTextOf(proof.code.control, errors)"
      />
    }
  `,
  styles: `
    button {
      margin-bottom: var(--gap-wide);
    }

    .passed:disabled {
      background: var(--good);
      color: var(--on-ink);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ContactProofComponent {
  @Input({ required: true }) proof!: ContactProof;

  protected readonly errors = ERRORS;
  protected readonly errorTextOf = errorTextOf;

  protected get buttonText(): string {
    const page = 'crm.login.fill-profile-page';
    if (this.proof.isVerified) return `${page}.code-passed`;
    return `${page}.${this.proof.code.secondsLeft ? 'otp-time' : `${this.proof.type}-otp`}`;
  }
}
