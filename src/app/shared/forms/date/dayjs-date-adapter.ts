/*
 * Implements Angular Material's date adapter on Day.js dates. Dates created or formatted here pass
 * through `inLocale`, which asks the translation service for the current language, so names and
 * labels follow it. The exported formats are the patterns that the calendar hands back to `parse`
 * and `format`. Months count from 0, as in JavaScript's own Date, and weekdays from 0 for Sunday.
 */
import { inject, Injectable } from '@angular/core';
import { DateAdapter, type MatDateFormats } from '@angular/material/core';
import { TranslateService } from '@ngx-translate/core';
import dayjs, { type ConfigType, type Dayjs } from 'dayjs';
import 'dayjs/locale/id';
import 'dayjs/locale/ms';
import 'dayjs/locale/th';
import 'dayjs/locale/zh-cn';
import 'dayjs/locale/zh-hk';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import localizedFormat from 'dayjs/plugin/localizedFormat';

// Without this plugin Day.js ignores the format and the strict flag that `parse` passes.
dayjs.extend(customParseFormat);
// Gives "LL" its meaning, which the accessible date label relies on.
dayjs.extend(localizedFormat);

type NameStyle = 'long' | 'short' | 'narrow';

const NAMES: Record<NameStyle, { month: string; weekday: string }> = {
  long: { month: 'MMMM', weekday: 'dddd' },
  short: { month: 'MMM', weekday: 'ddd' },
  narrow: { month: 'MMM', weekday: 'dd' },
};
/** It begins on a Sunday, so that its first days stand for the week. */
const ANY_YEAR = 2017;

/** Chinese names the year first. */
const MONTH_OF_YEAR = /^M+ YYYY$/;

const range = <T>(length: number, valueAt: (position: number) => T): T[] =>
  Array.from({ length }, (_, position) => valueAt(position));

export const DAYJS_FORMATS: MatDateFormats = {
  parse: { dateInput: 'DD/MM/YYYY' },
  display: {
    dateInput: 'DD/MM/YYYY',
    monthYearLabel: 'MMM YYYY',
    dateA11yLabel: 'LL',
    monthYearA11yLabel: 'MMMM YYYY',
  },
};

/** Lets the component kit's calendar count with our date library, and speak the user's language. */
@Injectable()
export class DayjsDateAdapter extends DateAdapter<Dayjs, string> {
  private readonly t = inject(TranslateService);

  getYear(date: Dayjs): number {
    return date.year();
  }

  getMonth(date: Dayjs): number {
    return date.month();
  }

  getDate(date: Dayjs): number {
    return date.date();
  }

  getDayOfWeek(date: Dayjs): number {
    return date.day();
  }

  getMonthNames(style: NameStyle): string[] {
    return range(12, (month) => this.createDate(ANY_YEAR, month, 1).format(NAMES[style].month));
  }

  getDateNames(): string[] {
    return range(31, (day) => String(day + 1));
  }

  getDayOfWeekNames(style: NameStyle): string[] {
    // 1 January 2017 was a Sunday, so position 0 gives Sunday and position 6, the 7th, gives
    // Saturday. This order matches `getDayOfWeek`.
    return range(7, (day) => this.createDate(ANY_YEAR, 0, day + 1).format(NAMES[style].weekday));
  }

  getYearName(date: Dayjs): string {
    return date.format('YYYY');
  }

  getFirstDayOfWeek(): number {
    return 0;
  }

  getNumDaysInMonth(date: Dayjs): number {
    return date.daysInMonth();
  }

  clone(date: Dayjs): Dayjs {
    return date.clone();
  }

  createDate(year: number, month: number, date: number): Dayjs {
    return this.inLocale(dayjs(new Date(year, month, date)));
  }

  today(): Dayjs {
    return this.inLocale(dayjs());
  }

  parse(value: ConfigType, format: string | string[]): Dayjs | null {
    if (!value) return null;
    // Strict: with "DD/MM/YYYY", "01/03/1990" is read but "1/3/1990" gives an invalid date. Only
    // an empty value gives null, so wrong text can be told from none.
    return typeof value === 'string' ? dayjs(value, format, true) : dayjs(value);
  }

  format(date: Dayjs, format: string): string {
    if (!this.isValid(date)) throw new Error('This is no date');
    const isChinese = this.t.getCurrentLang()?.startsWith('zh');
    // For March 2024, "MMM YYYY" becomes "2024年3月". Patterns with a day or a slash do not match
    // and stay as they are.
    const wording = isChinese ? format.replace(MONTH_OF_YEAR, 'YYYY年M月') : format;
    return this.inLocale(date).format(wording);
  }

  addCalendarYears(date: Dayjs, years: number): Dayjs {
    return date.add(years, 'year');
  }

  addCalendarMonths(date: Dayjs, months: number): Dayjs {
    // Day.js stays within the target month: 31 January plus one month is the last day of February.
    return date.add(months, 'month');
  }

  addCalendarDays(date: Dayjs, days: number): Dayjs {
    return date.add(days, 'day');
  }

  toIso8601(date: Dayjs): string {
    return date.format('YYYY-MM-DD');
  }

  override deserialize(value: unknown): Dayjs | null {
    if (typeof value !== 'string' || !value) return super.deserialize(value);
    const date = dayjs(value);
    // Text that cannot be read becomes an invalid date, not null, so it is not taken for a missing
    // value.
    return date.isValid() ? date : this.invalid();
  }

  isDateInstance(value: unknown): boolean {
    return dayjs.isDayjs(value);
  }

  isValid(date: Dayjs): boolean {
    return date.isValid();
  }

  invalid(): Dayjs {
    return dayjs(NaN);
  }

  private inLocale(date: Dayjs): Dayjs {
    const language = this.t.getCurrentLang() ?? 'en';
    // Plain "zh" has no locale among the imports, so it borrows the Hong Kong one. Other codes
    // pass unchanged, and a new language needs its locale imported above.
    return date.locale(language === 'zh' ? 'zh-hk' : language);
  }
}
