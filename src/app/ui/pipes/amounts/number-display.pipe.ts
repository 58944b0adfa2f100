import { Injectable, Pipe, type PipeTransform } from '@angular/core';

/** A whole number with separators: "1,234,567". */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'numberDisplay' })
export class NumberDisplayPipe implements PipeTransform {
  transform(value: number | string | null | undefined): string | undefined {
    const text = value?.toString();
    // Counted from the end, the groups of a fraction would fall among its decimals.
    return text?.includes('.') ? text : text?.replace(/\B(?=(?:\d{3})+$)/g, ',');
  }
}
