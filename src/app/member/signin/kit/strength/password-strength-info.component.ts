import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { PasswordStrengthComponent } from './password-strength.component';

/** The rules of a new password, each with a mark once it is met. */
@Component({
  selector: 'app-password-strength-info',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PasswordStrengthInfoComponent {
  /** The meter whose rules are shown. */
  @Input({ required: true }) passwordComponent!: PasswordStrengthComponent;
}
