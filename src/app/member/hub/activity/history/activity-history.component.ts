import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { type PageTab, PageTabsComponent } from '../../../../shared/page/tabs/page-tabs.component';
import { ActivityListComponent } from './activity-list.component';
import { ActivityLoader, type DateRange } from './activity-loader';
import { type ActivityTabs, type ActivityView, combinedRow } from './activity-views';
import { DateRangeFieldComponent } from './date-range-field.component';

/** Which parts of it a brand, or a route, leaves out. */
export interface HistoryOptions {
  useCombinedActivityView?: boolean;
  hideActivityView?: boolean;
  hideRedemption?: boolean;
}

type Shown = 'transactions' | 'redemptions';

const TRANSACTIONS: PageTab<Shown> = {
  key: 'transactions',
  text: 'crm.membership.transaction-page.transaction-history',
};
const REDEMPTIONS: PageTab<Shown> = {
  key: 'redemptions',
  text: 'crm.membership.redemption-page.redemption-history',
};

/**
 * What the member has earned and redeemed in a range of days. Its content stands between the days
 * and the list. It must go with the member: the next one gets a new history.
 */
@Component({
  selector: 'app-activity-history',
  imports: [ActivityListComponent, DateRangeFieldComponent, PageTabsComponent],
  providers: [ActivityLoader],
  templateUrl: './activity-history.component.html',
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ActivityHistoryComponent implements OnInit {
  protected readonly loader = inject(ActivityLoader);

  @Input({ required: true }) view!: ActivityView;
  @Input() options: HistoryOptions = {};
  @Output() readonly failed = new EventEmitter<unknown>();

  protected tabs: ActivityTabs = { filteredHistories: [], redemptionHistories: [] };
  protected shown: Shown = 'transactions';
  protected readonly TRANSACTIONS = TRANSACTIONS;
  protected readonly TABS = [TRANSACTIONS, REDEMPTIONS];
  protected readonly combinedRow = combinedRow;

  ngOnInit(): void {
    const { now } = this.loader;
    this.load({ startDate: this.view.firstDay(now), endDate: now });
  }

  protected load(range: DateRange): void {
    this.loader.range = range;
    this.loader.getHistory({ type: 'all', needOrder: true }).subscribe({
      next: () => (this.tabs = this.view.filterActivity(this.loader.allActivity)),
      error: (error) => this.failed.emit(error),
    });
  }
}
