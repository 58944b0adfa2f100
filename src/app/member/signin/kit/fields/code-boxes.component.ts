import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  Input,
  ViewChild,
} from '@angular/core';
import type { FormControl } from '@angular/forms';
import { FieldErrorComponent } from '../../../../shared/forms/field-error.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';

/** How a one-time code is typed. */
export interface OtpInputConfig {
  /** One box for each digit. */
  length: number;
}

/**
 * A one-time code, a box for each digit. The boxes only draw what one field above them holds, so
 * that typing, pasting, autofill and deleting are the browser's.
 */
@Component({
  selector: 'app-code-boxes',
  imports: [FieldErrorComponent],
  template: `
    <div class="code-boxes">
      @for (digit of digits; track $index) {
        <span
          class="each-input"
          aria-hidden="true"
          [class.here]="isFocused && $index === position"
          >{{ digit }}</span
        >
      }
      <input
        #input
        inputmode="numeric"
        autocomplete="one-time-code"
        [value]="control.value ?? ''"
        [disabled]="control.disabled"
        [attr.aria-label]="label"
        [attr.aria-invalid]="!!errorKey"
        (input)="take(input)"
        (focus)="isFocused = true"
        (blur)="leave()"
        (click)="stayAtEnd(input)"
        (keyup)="stayAtEnd(input)"
      />
    </div>
    <app-field-error [key]="errorKey" [item]="label" />
  `,
  host: { class: 'field', '[class.wrong]': 'errorKey' },
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CodeBoxesComponent {
  /** Holds the code as typed so far. */
  @Input({ required: true }) control!: FormControl<string | null>;
  @Input({ required: true }) config!: OtpInputConfig;
  /** What screen readers call it. */
  @Input() label = '';
  /** The key of the sentence that says what is wrong. */
  @Input() errorKey?: string | null;

  @ViewChild('input') private input?: ElementRef<HTMLInputElement>;

  protected isFocused = false;

  protected get digits(): string[] {
    return Array.from(
      { length: this.config.length },
      (_, index) => this.control.value?.[index] ?? '',
    );
  }

  /** The box that takes the next digit; the last one when all are full. */
  protected get position(): number {
    return Math.min(this.control.value?.length ?? 0, this.config.length - 1);
  }

  focus(): void {
    this.input?.nativeElement.focus();
  }

  /** Whatever else was typed or pasted goes at once. */
  protected take(input: HTMLInputElement): void {
    const code = input.value.replace(/\D/g, '').slice(0, this.config.length);
    input.value = code;
    if (code !== this.control.value) this.control.setValue(code);
  }

  protected leave(): void {
    this.isFocused = false;
    this.control.markAsTouched();
  }

  /** There is no caret to see, so it cannot stand between two digits. */
  protected stayAtEnd(input: HTMLInputElement): void {
    const { selectionStart, selectionEnd, value } = input;
    if (selectionStart === selectionEnd) input.setSelectionRange(value.length, value.length);
  }
}
