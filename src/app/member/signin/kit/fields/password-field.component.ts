/*
 * Wraps the shared text field and switches its type between `password` and `text` with a button in
 * its content. The inputs that the template passes on without declaring them here come from
 * `FieldInputs`. The value lives in the control, so switching does not touch it, and
 * `type="button"` keeps a tap from submitting the form around it.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldInputs } from '../../../../shared/forms/field-inputs';
import { TextFieldComponent } from '../../../../shared/forms/text-field.component';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';

/** A password, masked until the user taps the eye. */
@Component({
  selector: 'app-password-field',
  imports: [IconComponent, TextFieldComponent, TranslatePipe],
  template: `
    <app-text-field
      [type]="isMasked ? 'password' : 'text'"
      [autocomplete]="autocomplete"
      [control]="control"
      [label]="label"
      [placeholder]="placeholder"
      [hint]="hint"
      [errorKey]="errorKey"
    >
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'crm.login.show-password' | translate"
        [attr.aria-pressed]="!isMasked"
        (click)="isMasked = !isMasked"
      >
        <app-icon source="mat" size="22" [name]="isMasked ? 'visibility_off' : 'visibility'" />
      </button>
    </app-text-field>
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PasswordFieldComponent extends FieldInputs {
  @Input() autocomplete: 'current-password' | 'new-password' = 'current-password';

  /**
   * Kept per field: showing a new password leaves its repetition masked.
   */
  protected isMasked = true;
}
