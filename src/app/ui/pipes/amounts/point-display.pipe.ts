/*
 * Writes a number of points before the translated word for them; null and undefined count as 0, an
 * empty string stays empty.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** A price in points: "10  points". */
@Pipe({ name: 'pointDisplay' })
export class PointDisplayPipe implements PipeTransform {
  private readonly t = inject(TranslateService);

  transform(value: number | string | null | undefined): string {
    return `${value ?? 0}  ${this.t.instant('byod.components.item-card.points')}`;
  }
}
