import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  type OnChanges,
  Output,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { DateAdapter, MAT_DATE_FORMATS } from '@angular/material/core';
import {
  MatDateRangeInput,
  MatDateRangePicker,
  MatEndDate,
  MatStartDate,
} from '@angular/material/datepicker';
import { TranslatePipe } from '@ngx-translate/core';
import type { Dayjs } from 'dayjs';
import { DAYJS_FORMATS, DayjsDateAdapter } from '../../../../shared/forms/date/dayjs-date-adapter';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import type { DateRange } from './activity-loader';

/** The days of a history. They are picked in a calendar, up to today. */
@Component({
  selector: 'app-date-range-field',
  imports: [
    IconComponent,
    MatDateRangeInput,
    MatDateRangePicker,
    MatEndDate,
    MatStartDate,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  providers: [
    { provide: DateAdapter, useClass: DayjsDateAdapter },
    { provide: MAT_DATE_FORMATS, useValue: DAYJS_FORMATS },
  ],
  templateUrl: './date-range-field.component.html',
  styleUrl: './date-range-field.component.scss',
  host: { class: 'field' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DateRangeFieldComponent implements OnChanges {
  @Input({ required: true }) range!: DateRange;
  /** The last day that can be picked. */
  @Input({ required: true }) today!: Dayjs;
  /** Other days than before. */
  @Output() readonly rangeChange = new EventEmitter<DateRange>();

  protected readonly dateRangeSelector = new FormGroup({
    start: new FormControl<Dayjs | null>(null, Validators.required),
    end: new FormControl<Dayjs | null>(null, Validators.required),
  });

  ngOnChanges(): void {
    this.showRange();
  }

  /** A calendar that was closed after the first of two days has changed nothing. */
  protected showRange(): void {
    const { startDate: start, endDate: end } = this.range;
    this.dateRangeSelector.setValue({ start, end });
  }

  protected handleDateSelect(): void {
    const { start, end } = this.dateRangeSelector.value;
    if (!start || !end) return;
    // The first range begins at the time of day at which the page was opened, a chosen day at once.
    const startDate = start.startOf('day');
    if (startDate.isSame(this.range.startDate) && end.isSame(this.range.endDate, 'day')) return;
    this.rangeChange.emit({ startDate, endDate: end });
  }
}
