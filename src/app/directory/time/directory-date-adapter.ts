import { inject, Injectable } from '@angular/core';
import type { Dayjs } from 'dayjs';
import { DirectoryService } from '../../engine/directory/directory.service';
import { DAYJS_FORMATS, DayjsDateAdapter } from '../../shared/forms/dayjs-date-adapter';

const WITH_DISTANCE = 'l';

/** The date field also says how far away the day is: "07/01/26 (2 days later)". */
@Injectable()
export class DirectoryDateAdapter extends DayjsDateAdapter {
  private readonly directoryService = inject(DirectoryService);

  override format(date: Dayjs, format: string): string {
    if (format !== WITH_DISTANCE) return super.format(date, format);
    const distance = this.directoryService.getSelectedTimeDurationText(date);
    return `${super.format(date, 'DD/MM/YY')} (${distance})`;
  }
}

export const DIRECTORY_DATE_FORMATS = {
  ...DAYJS_FORMATS,
  display: { ...DAYJS_FORMATS.display, dateInput: WITH_DISTANCE },
};
