import { inject, Injectable } from '@angular/core';
import dayjs, { type Dayjs } from 'dayjs';
import { TimeSlotsService } from '../../engine/directory/time/time-slots.service';
import { DAYJS_FORMATS, DayjsDateAdapter } from '../../shared/forms/date/dayjs-date-adapter';

const WITH_DISTANCE = 'l';

/** The date field also says how far away the day is: "07/01/26 (2 days later)". */
@Injectable()
export class DirectoryDateAdapter extends DayjsDateAdapter {
  private readonly timeSlots = inject(TimeSlotsService);

  /** The store's day, which need not be that of the guest's device. */
  override today(): Dayjs {
    return dayjs(this.timeSlots.now());
  }

  override format(date: Dayjs, format: string): string {
    if (format !== WITH_DISTANCE) return super.format(date, format);
    const distance = this.timeSlots.getSelectedTimeDurationText(date);
    return `${super.format(date, 'DD/MM/YY')} (${distance})`;
  }
}

export const DIRECTORY_DATE_FORMATS = {
  ...DAYJS_FORMATS,
  display: { ...DAYJS_FORMATS.display, dateInput: WITH_DISTANCE },
};
