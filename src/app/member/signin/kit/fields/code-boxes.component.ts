import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { FormControl } from '@angular/forms';

/** How a one-time code is typed. */
export interface OtpInputConfig {
  /** One box for each digit. */
  length: number;
}

/** A one-time code, a box for each digit. Takes a pasted or autofilled code too. */
@Component({
  selector: 'app-code-boxes',
  template: '',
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
}
