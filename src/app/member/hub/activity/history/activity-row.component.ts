/*
 * Turns one activity record into the texts of a row. Whenever an input changes, it shifts the time
 * to the brand's clock, asks the given function for icon, amount and change of points, and picks
 * title and detail from the names of store and reward. The template then reads these fields, and
 * two getters split the change into sign and number. As the component is OnPush, a record has to
 * be replaced, not altered in place, for the row to follow.
 */
import { ChangeDetectionStrategy, Component, Input, type OnChanges } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TessalyCurrencyPipe } from '../../../../shared/member/pipes/tessaly-currency.pipe';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { DateLocalePipe } from '../../../../ui/pipes/date-locale.pipe';
import { localized } from '../../../../util/localized';
import { toBrandClock } from '../../../../util/time/time-zone';
import type { ActivityRecord } from './activity-record';
import type { ActivityRow, RowOf } from './activity-views';

/**
 * Reads the year in the device's zone, which suits times that have already been shifted to the
 * brand's clock.
 */
const yearOf = (time = 0) => new Date(time).getFullYear();

/** One activity: when, where, and what it did to the member's points. */
@Component({
  selector: 'app-activity-row',
  imports: [DateLocalePipe, IconComponent, TessalyCurrencyPipe, TranslatePipe],
  template: `
    @if (time) {
      <span class="row-date">
        <b>{{ time | dateLocale: 'en' : 'dd' }}</b>
        {{ time | dateLocale: language : 'MMM' }}
        @if (hasYear) {
          <span>{{ time | dateLocale: 'en' : 'yyyy' }}</span>
        }
      </span>
    }
    <span class="grow">
      <b class="clamp2">{{ title }}</b>
      <small [class]="record.order?.type">
        @if (row.picture) {
          <img [src]="row.picture" width="18" height="18" alt="" />
        } @else if (row.icon) {
          <app-icon [name]="row.icon" size="16" />
        }
        @if (reference) {
          #{{ reference }}
        }
        {{ detail || (time | dateLocale: 'en' : 'h:mm a') }}
      </small>
    </span>
    <span class="row-end">
      @if (row.change !== undefined) {
        <b class="money" [class.gain]="row.change > 0">
          {{ sign
          }}{{
            'crm.membership.membership-page.point-display' | translate: { points: changedPoints }
          }}
        </b>
      }
      @if (row.amount !== undefined) {
        <small class="money">{{ row.amount | tessalyCurrency }}</small>
      }
    </span>
  `,
  styleUrl: './activity-row.component.scss',
  host: { class: 'list-row', role: 'listitem' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActivityRowComponent implements OnChanges {
  @Input({ required: true }) record!: ActivityRecord;
  @Input({ required: true }) rowOf!: RowOf;
  @Input() hasPoints = true;
  @Input() language?: string | null;
  /** By default, where it is not the present one. */
  @Input() showsYear?: boolean;
  @Input() reference?: string | number;

  protected row: ActivityRow = {};
  /** On the brand's clock. */
  protected time?: number;
  protected title = '';
  /** Stands in place of the time. */
  protected detail = '';
  protected hasYear = false;

  ngOnChanges(): void {
    const { record, language } = this;
    // A record without a time keeps undefined, and the template then leaves out the date.
    this.time = record.create ? toBrandClock(record.create) : undefined;
    this.row = this.rowOf(record, this.hasPoints);
    const names = [localized(record.store, language), localized(record.reward, language)];
    // The first name that is not empty becomes the title, the second the detail. With store and
    // reward the row shows both; with a reward alone that moves up to the title, and the time
    // fills the place of the detail. The defaults clear what an earlier record left behind.
    [this.title = '', this.detail = ''] = names.filter((name) => !!name);
    // Both sides are on the brand's clock, so around New Year the brand's year decides.
    const isThisYear = yearOf(this.time) === yearOf(toBrandClock(Date.now()));
    // An explicit false hides the year also for older records; only an unset input leaves the
    // choice to the comparison.
    this.hasYear = this.showsYear ?? !isThisYear;
  }

  /**
   * Kept apart from the number, because the sign stands before a translated text that holds the
   * points. A change of -15 gives "-" here and 15 below; 0 has no sign.
   */
  protected get sign(): string {
    const { change = 0 } = this.row;
    if (change === 0) return '';
    return change > 0 ? '+' : '-';
  }

  protected get changedPoints(): number {
    return Math.abs(this.row.change ?? 0);
  }
}
