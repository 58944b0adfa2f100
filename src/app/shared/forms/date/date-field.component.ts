import { ChangeDetectionStrategy, Component, inject, Input, type OnChanges } from '@angular/core';
import { DateAdapter, MAT_DATE_FORMATS, type MatDateFormats } from '@angular/material/core';
import { MatDatepicker, MatDatepickerInput } from '@angular/material/datepicker';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs, { type Dayjs } from 'dayjs';
import { toBrandClock } from '../../../util/time/time-zone';
import { IconComponent } from '../../pictures/icon.component';
import { FieldErrorComponent } from '../field-error.component';
import { LabelledField } from '../labelled-field';
import { DAYJS_FORMATS, DayjsDateAdapter } from './dayjs-date-adapter';

/** A record for each field, which writes its own format into it. */
function ownFormats(): MatDateFormats {
  const { parse, display } = DAYJS_FORMATS;
  return { parse: { ...parse }, display: { ...display } };
}

/**
 * A past date as "1990-03-17". It is picked in a calendar that begins with the years: each step counts.
 */
@Component({
  selector: 'app-date-field',
  imports: [FieldErrorComponent, IconComponent, MatDatepicker, MatDatepickerInput, TranslatePipe],
  providers: [
    { provide: DateAdapter, useClass: DayjsDateAdapter },
    { provide: MAT_DATE_FORMATS, useFactory: ownFormats },
  ],
  templateUrl: './date-field.component.html',
  styleUrl: './date-field.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DateFieldComponent extends LabelledField implements OnChanges {
  private readonly formats: MatDateFormats = inject(MAT_DATE_FORMATS);

  /** Ends with the months. The day stays the one that was there, or today's. */
  @Input() picksMonths = false;
  /** The first day stands for a month that is picked. */
  @Input() firstOfMonth = false;

  /** The calendar begins with this month, and only a day that is picked counts. */
  @Input() isRecent = false;

  /** Where the brand is. */
  protected readonly today = dayjs(toBrandClock(Date.now()));
  protected date: Dayjs | null = null;

  protected get format(): string {
    return this.picksMonths ? 'MM/YYYY' : 'DD/MM/YYYY';
  }

  ngOnChanges(): void {
    this.formats.parse.dateInput = this.formats.display.dateInput = this.format;
    this.date = this.control.value ? dayjs(this.control.value) : null;
  }

  protected chosenYearHandler(chosen: Dayjs): void {
    if (this.isRecent) return;
    this.pick((this.date ?? this.today).year(chosen.year()));
  }

  protected chosenMonthHandler(chosen: Dayjs, picker: MatDatepicker<Dayjs>): void {
    if (this.isRecent) return;
    this.pick((this.date ?? this.today).month(chosen.month()));
    if (this.picksMonths) picker.close();
  }

  protected pick(date: Dayjs | null): void {
    if (!date) return;
    const past = date.isAfter(this.today) ? this.today : date;
    this.date = this.picksMonths && this.firstOfMonth ? past.startOf('month') : past;
    this.control.setValue(this.date.format('YYYY-MM-DD'));
    this.control.markAsDirty();
  }
}
