/*
 * Checks the password score alone, then the meter and the rule list together on a host form. The
 * score is the percentage of switched-on rules that a password meets. In the second test, text set
 * on the host's control passes through the meter, which reports a number and marks the control,
 * and the list shows which rules are met.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { type PasswordRules, scorePassword } from './password-score';
import { PasswordStrengthInfoComponent } from './password-strength-info.component';
import { PasswordStrengthComponent } from './password-strength.component';

const ALL_ON: PasswordRules = {
  enableLengthRule: true,
  enableLowerCaseLetterRule: true,
  enableUpperCaseLetterRule: true,
  enableDigitRule: true,
  enableSpecialCharRule: true,
  enableNoWhiteSpaceRule: true,
  min: 8,
};
/**
 * Turns min into false as well, hence the cast through unknown.
 */
const ALL_OFF = Object.fromEntries(
  Object.keys(ALL_ON).map((name) => [name, false]),
) as unknown as PasswordRules;

// 'abcdefgh' meets length, lower case and no white space, 3 of 6, so 50. A custom pattern is a
// seventh rule: 6 of 7 gives 85.71. The emoji fills two of the eight places that min asks for.
it.each<[string, number, Partial<PasswordRules>?]>([
  ['Abcdef1!', 100],
  ['abcdefgh', 50],
  ['', 0],
  // A blank is a special character and white space at once.
  ['Abcdef1 ', 83.33],
  ['Abcdef1\\', 83.33],
  ['ÀÉÎÕÜÇñ٣', 33.33],
  ['Abc1!e😀', 100],
  ['Abcdef1!', 85.71, { customValidator: '^x' }],
  ['xAbcdef1!', 100, { customValidator: /X/gi }],
  ['Abcdef1!', 0, ALL_OFF],
])('"%s" scores %d', (password, strength, rules) => {
  const score = scorePassword(password, { ...ALL_ON, ...rules });
  expect(score.strength).toBeCloseTo(strength, 2);
  // toBeCloseTo would also take 99.999, but a full score must be exactly 100.
  expect(score.strength === 100).toBe(strength === 100);
});

/** The error stands above the meter, where a mark that came during the drawing would be too late. */
@Component({
  imports: [PasswordStrengthComponent, PasswordStrengthInfoComponent],
  template: `
    <p>{{ control.hasError('passwordStrength') ? 'weak' : 'fine' }}, {{ heard.at(-1) }}</p>
    <app-password-strength
      #meter
      [password]="control.value"
      [passwordForm]="form"
      (onStrengthChanged)="heard.push($event)"
    />
    <app-password-strength-info [passwordComponent]="meter" />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
class HostComponent {
  readonly control = new FormControl('', Validators.required);
  readonly form = new FormGroup({ password: this.control });
  readonly heard: number[] = [];
}

it('marks the field while a rule is unmet, and says which', () => {
  setUpApp();
  const { component, texts } = render(HostComponent);
  const type = (password: string) => {
    component.control.setValue(password);
    return [...texts('p'), texts('.met').length];
  };

  expect(type('Abcdefg1')).toEqual(['weak, 83.33333333333334', 5]);
  expect(texts('li:not(.met)')).toEqual(['radio_button_unchecked A sign such as ! or ?']);
  expect(type('Abcdef1!')).toEqual(['fine, 100', 6]);

  // Enabling runs the validators again, and 'abc' satisfies required, so only the strength mark
  // can keep the form invalid.
  component.form.disable();
  component.control.setValue('abc');
  component.form.enable();
  expect(component.form.valid).toBe(false);

  // The host keeps the last score, so it also asks the form.
  const last = component.heard.at(-1);
  type('');
  expect(component.heard.at(-1)).toBe(last);
  expect(component.control.errors).toEqual({ required: true });
});
