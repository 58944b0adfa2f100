import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { FormControl } from '@angular/forms';

/** A birthday without its year: a month and a day. */
@Component({
  selector: 'app-birthday-field',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BirthdayFieldComponent {
  @Input({ required: true }) month!: FormControl<string | null>;
  @Input({ required: true }) day!: FormControl<string | null>;
  @Input({ required: true }) label = '';
  /** Offers to leave it open. */
  @Input() optional = false;
}
