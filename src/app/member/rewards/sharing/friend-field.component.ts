/*
 * Draws a heading and a phone field for a form that the parent owns. It holds no value itself: the
 * inner field works directly on the parent's two controls, and the event tells the parent of a new
 * calling code.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { MainContext } from '../../../core/context/main-context';
import { PhoneFieldComponent } from '../../../shared/forms/phone/phone-field.component';
import type { FriendForm } from './friend-form';

/** Asks for the friend’s phone number. */
@Component({
  selector: 'app-friend-field',
  imports: [PhoneFieldComponent],
  template: `
    @let controls = form.controls;
    <h2>
      <img src="assets/images/rdvohk/rdvohk-share-benefit.svg" width="40" height="40" alt="" />
      {{ heading }}
    </h2>
    <app-phone-field
      [control]="controls.phone"
      [codeControl]="controls.countryCode"
      [codes]="context.form?.countryCodes ?? []"
      [label]="label"
      [errorKey]="form.hasError('phoneInvalid') ? PHONE_INVALID : null"
      (codeChanged)="codeChanged.emit(controls.countryCode.value)"
    />
  `,
  styles: `
    :host {
      display: block;
    }

    h2 {
      display: flex;
      align-items: center;
      gap: var(--gap);
      margin-bottom: var(--gap);
      font: var(--type-title);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FriendFieldComponent {
  protected readonly context = inject(MainContext);
  /**
   * The phoneInvalid error sits on the group, because code and number are judged together. The
   * inner field gets only the two controls, so it is told of the error through this key.
   */
  protected readonly PHONE_INVALID = 'crm.login.register-page.msg.phone-invalid';

  @Input({ required: true }) form!: FriendForm;
  @Input({ required: true }) heading = '';
  @Input({ required: true }) label = '';
  /**
   * Carries the value read from the countryCode control, not what the inner event brings.
   */
  @Output() readonly codeChanged = new EventEmitter<string>();
}
