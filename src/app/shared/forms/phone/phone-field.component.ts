import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { CallingCode } from '../../../util/forms/form-definitions';
import { IconComponent } from '../../pictures/icon.component';
import { UsesPatterns } from '../../styles/patterns/uses-patterns.directive';
import { FieldErrorComponent } from '../field-error.component';
import { flagOf } from '../flags';
import { LabelledField } from '../labelled-field';

/** A calling code and a phone number in one box. `control` holds the number. */
@Component({
  selector: 'app-phone-field',
  imports: [FieldErrorComponent, IconComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './phone-field.component.html',
  styleUrl: './phone-field.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PhoneFieldComponent extends LabelledField {
  @Input({ required: true }) codeControl!: FormControl<string | null>;
  @Input() codes: readonly CallingCode[] = [];
  @Input() showFlags = false;
  /** The user has chosen a calling code. */
  @Output() readonly codeChanged = new EventEmitter<void>();

  /** The starting code need not be one of those on offer. */
  protected get chosen(): CallingCode {
    const code = this.codeControl.value ?? '';
    return this.codes.find((entry) => entry.code === code) ?? { code };
  }

  /** The guest still sees the number as it was typed. */
  protected dropSeparators(): void {
    const digits = this.control.value?.replace(/[\s-]/g, '') ?? '';
    if (digits !== this.control.value) {
      this.control.setValue(digits, { emitModelToViewChange: false });
    }
  }

  protected textOf({ code, country }: CallingCode): string {
    const flag = this.showFlags && flagOf(country);
    return flag ? `${flag} ${code}` : code;
  }
}
