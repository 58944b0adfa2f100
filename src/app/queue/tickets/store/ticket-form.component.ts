/*
 * Draws the fields of a form that its parent owns, and turns the party sizes into choices. It
 * neither creates nor submits the form: values and errors live in the group passed in, and the
 * getters derive labels and messages from it at each check.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CheckFieldComponent } from '../../../shared/forms/check-field.component';
import { PhoneFieldComponent } from '../../../shared/forms/phone/phone-field.component';
import {
  type SelectChoice,
  SelectFieldComponent,
} from '../../../shared/forms/select-field.component';
import { TextFieldComponent } from '../../../shared/forms/text-field.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import type { CallingCode } from '../../../util/forms/form-definitions';
import type { PaxOption } from './party-sizes';
import type { TicketForm } from './ticket-form';

/** The fields of a ticket: how many the guests are, and whom to call. */
@Component({
  selector: 'app-ticket-form',
  imports: [
    CheckFieldComponent,
    IconComponent,
    PhoneFieldComponent,
    ReactiveFormsModule,
    SelectFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './ticket-form.component.html',
  // The salutation stands in the name's box as a calling code does in the phone's.
  styleUrls: [
    '../../../shared/forms/phone/phone-field.component.scss',
    './ticket-form.component.scss',
  ],
  host: { class: 'page-card' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TicketFormComponent {
  private readonly t = inject(TranslateService);

  @Input({ required: true }) form!: TicketForm;
  @Input() paxOptions: readonly PaxOption[] = [];
  @Input() countryCodes: readonly CallingCode[] = [];
  @Input() salutations: readonly string[] = [];
  /** The store can call the guest's phone. */
  @Input() canNotify = false;

  /**
   * Built anew at each read, so a change of language or a suspended queue shows at the next check.
   */
  protected get sizes(): SelectChoice[] {
    const suspended = this.t.instant('pages.store.suspended');
    // Its empty value matches the one seats starts with, so the prompt is what is selected at
    // first. The required validator refuses it.
    const prompt = {
      value: '',
      label: this.t.instant('pages.store.ticket.choose'),
      isPrompt: true,
    };
    // The values are text, like the control's: 4 becomes "4". If its queue is suspended, the size
    // stays in the list with the note in brackets, but is marked off.
    return [
      prompt,
      ...this.paxOptions.map((option) => ({
        value: String(option.pax),
        label: option.suspended ? `${option.pax} (${suspended})` : String(option.pax),
        isOff: option.suspended,
      })),
    ];
  }

  /**
   * Silent until the field was touched. Submitting an invalid form touches all fields, which
   * brings the message up for a guest who skipped this one.
   */
  protected get seatsError(): string | null {
    const { seats } = this.form.controls;
    return seats.touched && seats.invalid ? 'pages.store.ticket.missingAlert' : null;
  }

  /**
   * The error sits on the group, since the number is judged together with its code. The phone
   * control itself does not carry it, so asking whether that is invalid would miss it.
   */
  protected get phoneError(): string | null {
    const isWrong = this.form.controls.phone.touched && this.form.hasError('phoneInvalid');
    return isWrong ? 'pages.store.ticket.invalidPhone' : null;
  }
}
