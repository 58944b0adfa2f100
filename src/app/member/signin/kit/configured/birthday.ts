/* A birthday without its year. */
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  type ValidationErrors,
  type ValidatorFn,
} from '@angular/forms';
import { fromBrandClock } from '../../../../util/time/time-zone';

/** The numbers as texts; "null" where the user leaves them open. */
export type BirthdayForm = FormGroup<{
  bmonth: FormControl<string | null>;
  bday: FormControl<string | null>;
}>;

/** A leap year, so that 29 February is a day. */
const ANY_YEAR = 2000;

export function makeBirthdayForm({
  bmonth,
  bday,
}: { bmonth?: number; bday?: number } = {}): BirthdayForm {
  const control = (number = 0) => new FormControl(number ? String(number) : '');
  return new FormGroup({ bmonth: control(bmonth), bday: control(bday) }, dayExists);
}

/** Month and day, or neither where the birthday may be left open. */
export const isAnswered =
  (isRequired: boolean): ValidatorFn =>
  ({ value }) => {
    const [month, day] = [Number(value.bmonth), Number(value.bday)].map(Boolean);
    return month === day && (month || !isRequired) ? null : { required: true };
  };

/** The brand's midnight of that day in 2000, in milliseconds; null while month or day is open. */
export function timeOfBirthday({ value }: BirthdayForm): number | null {
  const date = dateOf(value);
  return date && fromBrandClock(date.getTime());
}

function dayExists({ value }: AbstractControl): ValidationErrors | null {
  const date = dateOf(value);
  return !date || date.getDate() === Number(value.bday) ? null : { noSuchDay: true };
}

function dateOf({ bmonth, bday }: BirthdayForm['value']): Date | null {
  const [month, day] = [Number(bmonth), Number(bday)];
  return month && day ? new Date(ANY_YEAR, month - 1, day) : null;
}
