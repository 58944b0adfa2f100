/*
 * Lets a template print a time through `timeStringLabel`, passing the value on untouched and
 * omitting seconds unless asked.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { timeStringLabel } from '../../util/time/clock-text';

/** A clock text: "9:05", or "13:07:09" with seconds. */
@Pipe({ name: 'timeStringLabel' })
export class TimeStringLabelPipe implements PipeTransform {
  transform(date?: Date | number | null, withSeconds = false): string {
    return timeStringLabel(date, withSeconds);
  }
}
