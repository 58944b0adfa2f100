/*
 * Keeps a calendar and a form control in step: the control holds text, the calendar a `Dayjs`.
 * `ngOnChanges` turns the control's text into a date, and the handlers for year, month and day all
 * go back through `pick`, the only place that writes. One setting decides both how the date is
 * shown and whether its day is kept.
 */
import { ChangeDetectionStrategy, Component, inject, type OnChanges } from '@angular/core';
import { DateAdapter, MAT_DATE_FORMATS } from '@angular/material/core';
import { MatDatepicker, MatDatepickerInput } from '@angular/material/datepicker';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs, { type Dayjs } from 'dayjs';
import { SettingManager } from '../../../core/context/setting-manager';
import { DAYJS_FORMATS, DayjsDateAdapter } from '../../../shared/forms/dayjs-date-adapter';
import { FieldErrorComponent } from '../../../shared/forms/field-error.component';
import { LabelledField } from '../../../shared/forms/labelled-field';
import { IconComponent } from '../../../shared/pictures/icon.component';

const MONTH = 'MM/YYYY';
const DAY = 'YYYY-MM-DD';

/** Whether a date of birth is picked without its day. */
export const picksMonths = (settings: SettingManager): boolean =>
  settings.get('crm.datePickerSkipDay', true);

/**
 * Builds new objects for the month format, since the shared `DAYJS_FORMATS` also serves fields
 * that show a day.
 */
function formats(settings: SettingManager) {
  if (!picksMonths(settings)) return DAYJS_FORMATS;
  const { parse, display } = DAYJS_FORMATS;
  return {
    parse: { ...parse, dateInput: MONTH },
    display: { ...display, dateInput: MONTH },
  };
}

/**
 * A past date as "1990-03-17". It is picked in a calendar that begins with the years, and ends with
 * the months where the brand asks for no day: then the first stands for it.
 */
@Component({
  selector: 'app-date-field',
  imports: [FieldErrorComponent, IconComponent, MatDatepicker, MatDatepickerInput, TranslatePipe],
  providers: [
    { provide: DateAdapter, useClass: DayjsDateAdapter },
    { provide: MAT_DATE_FORMATS, useFactory: formats, deps: [SettingManager] },
  ],
  templateUrl: './date-field.component.html',
  styleUrl: './date-field.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DateFieldComponent extends LabelledField implements OnChanges {
  /**
   * Has to stand before `format`, which reads it while the fields are being set up.
   */
  private readonly picksMonths = picksMonths(inject(SettingManager));

  protected readonly today = dayjs();
  protected readonly format = this.picksMonths ? MONTH : 'DD/MM/YYYY';
  protected date: Dayjs | null = null;

  ngOnChanges(): void {
    // An empty value gives null, as `dayjs(undefined)` would mean now. The day is kept here even
    // when only months are picked, so showing a date does not alter it.
    this.date = this.control.value ? dayjs(this.control.value) : null;
  }

  protected chosenYearHandler(chosen: Dayjs): void {
    // Each step is stored at once: 1990-03-17 with the year 1985 becomes 1985-03-17. Without a
    // date, month and day are today's.
    this.pick((this.date ?? this.today).year(chosen.year()));
  }

  protected chosenMonthHandler(chosen: Dayjs, picker: MatDatepicker<Dayjs>): void {
    // Day.js shortens a day that the month lacks: 31 March moved to April is 30 April.
    this.pick((this.date ?? this.today).month(chosen.month()));
    // Otherwise the calendar would go on to the days.
    if (this.picksMonths) picker.close();
  }

  protected pick(date: Dayjs | null): void {
    // A null leaves both the date and the control as they were.
    if (!date) return;
    // With months only, 17 March 1990 is stored as "1990-03-01".
    this.date = this.picksMonths ? date.startOf('month') : date;
    this.control.setValue(this.date.format(DAY));
    // `setValue` from code does not mark a control as changed by the user.
    this.control.markAsDirty();
  }
}
