/*
 * Shows the card inputs and holds no logic: the parent's values decide what the template gets, and
 * the labels are translation keys gathered in one object. `HostedSession` looks this component up
 * by its `app-hosted-fields` selector to scroll to a wrong field, so a renamed selector would end
 * that scroll without an error.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldErrorComponent } from '../../../../shared/forms/field-error.component';
import type { HostedFields } from './hosted-session';

export const HOSTED_FIELD_TEXTS = {
  title: 'pay.components.mpgs.credit-card-payment.credit-card-info',
  name: 'pay.components.mpgs.credit-card-payment.name',
  number: 'pay.components.mpgs.credit-card-payment.credit-card-number',
  month: 'pay.components.mpgs.credit-card-payment.month',
  year: 'pay.components.mpgs.credit-card-payment.year',
  longYear: 'pay.components.mpgs.credit-card-payment.year2',
  cvv: 'pay.components.mpgs.credit-card-payment.cvv',
  beforeLogo: 'pay.components.security-message-1',
  afterLogo: 'pay.components.security-message-2',
};

/** The inputs whose place the gateway's frames take. Nothing can be typed into them before that. */
@Component({
  selector: 'app-hosted-fields',
  imports: [FieldErrorComponent, TranslatePipe],
  templateUrl: './hosted-fields.component.html',
  styleUrl: './hosted-fields.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HostedFieldsComponent {
  /**
   * `HostedSession.configure` needs the same flags, or the form and the gateway's frames disagree.
   */
  @Input({ required: true }) fields!: HostedFields;
  @Input() yearDigits: 2 | 4 = 2;
  @Input() isLoading = false;
  /** The gateway's fields will not come. */
  @Input() isMissing = false;
  /**
   * A set passed in replaces this one whole; nothing is merged.
   */
  @Input() texts = HOSTED_FIELD_TEXTS;
}
