/*
 * Checks when a field shows its group's error.
 */
import { FormControl, FormGroup } from '@angular/forms';
import { FormErrorMatcher } from './form-error-matcher';

it('shows the form’s phone error at the field, once that was touched', () => {
  const phone = new FormControl('123');
  const form = new FormGroup({ phone }, () => ({ phoneInvalid: true }));
  const isWrong = (code: string) => new FormErrorMatcher(code).isErrorState(phone, form);

  expect(isWrong('phoneInvalid')).toBe(false);
  // Touching the control also marks its parent group as touched, which the matcher asks for as
  // well.
  phone.markAsTouched();
  expect([isWrong('phoneInvalid'), isWrong('another')]).toEqual([true, false]);
});
