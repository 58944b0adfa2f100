import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  type OnChanges,
  type OnDestroy,
  Output,
  type SimpleChanges,
} from '@angular/core';
import type { FormGroup } from '@angular/forms';
import type { Subscription } from 'rxjs';
import {
  isRuleOn,
  type PasswordFlag,
  type PasswordRules,
  type PasswordScore,
  scorePassword,
} from './password-score';

/**
 * Scores a new password and marks the form's control `password` with `passwordStrength` while a
 * rule is unmet. It draws nothing; `app-password-strength-info` shows its rules.
 */
@Component({
  selector: 'app-password-strength',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PasswordStrengthComponent implements PasswordRules, OnChanges, OnDestroy {
  @Input() password?: string | null;
  @Input({ required: true }) passwordForm!: FormGroup;
  @Input() enableLengthRule = true;
  @Input() enableLowerCaseLetterRule = true;
  @Input() enableUpperCaseLetterRule = true;
  @Input() enableDigitRule = true;
  @Input() enableSpecialCharRule = true;
  @Input() enableNoWhiteSpaceRule = true;
  @Input() min = 8;
  @Input() customValidator?: RegExp | string | null;
  @Input() warnThreshold = 21;
  @Input() accentThreshold = 81;
  /** The score of each password that is typed. Emptying the field is not reported. */
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the name that its hosts bind
  @Output() readonly onStrengthChanged = new EventEmitter<number>();

  private score: PasswordScore = scorePassword('', this);
  private typing?: Subscription;

  get strength(): number {
    return this.score.strength;
  }

  get color(): 'warn' | 'accent' | 'primary' {
    if (this.strength < this.warnThreshold) return 'warn';
    return this.strength < this.accentThreshold ? 'accent' : 'primary';
  }

  ngOnChanges({ passwordForm }: SimpleChanges): void {
    if (passwordForm) this.followTyping();
    this.measure(this.password);
  }

  ngOnDestroy(): void {
    this.typing?.unsubscribe();
  }

  isOn(flag: PasswordFlag): boolean {
    return isRuleOn(flag, this);
  }

  isMet(flag: PasswordFlag): boolean {
    return this.score.met.has(flag);
  }

  /** Before the screen is drawn: a mark that came during the drawing would show a turn too late. */
  private followTyping(): void {
    this.typing?.unsubscribe();
    const control = this.passwordForm.get('password');
    this.typing = control?.valueChanges.subscribe((password) => this.measure(password));
  }

  private measure(password: string | null | undefined): void {
    this.score = scorePassword(password ?? '', this);
    if (!password) return;
    if (this.strength < 100) {
      this.passwordForm.get('password')?.setErrors({ passwordStrength: true });
    }
    this.onStrengthChanged.emit(this.strength);
  }
}
