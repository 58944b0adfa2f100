import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldErrorComponent } from '../../../../shared/forms/field-error.component';
import { LabelledField } from '../../../../shared/forms/labelled-field';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';

/** A password, masked until the user taps the eye. */
@Component({
  selector: 'app-password-field',
  imports: [FieldErrorComponent, IconComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <span>
      <label [for]="inputId">{{ label }}</label>
    </span>
    <div class="box">
      <input
        [id]="inputId"
        [type]="isMasked ? 'password' : 'text'"
        [formControl]="control"
        [placeholder]="placeholder"
        [attr.autocomplete]="autocomplete"
        [attr.aria-required]="isRequired"
        [attr.aria-invalid]="!!errorKey"
        [attr.aria-describedby]="errorId"
        (blur)="left.emit()"
      />
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'crm.login.show-password' | translate"
        [attr.aria-pressed]="!isMasked"
        (click)="isMasked = !isMasked"
      >
        <app-icon source="mat" size="22" [name]="isMasked ? 'visibility_off' : 'visibility'" />
      </button>
    </div>
    <app-field-error [id]="errorId" [key]="errorKey" [item]="label" />
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PasswordFieldComponent extends LabelledField {
  @Input() autocomplete: 'current-password' | 'new-password' = 'current-password';

  protected isMasked = true;
}
