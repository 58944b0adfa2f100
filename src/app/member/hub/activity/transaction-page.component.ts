/*
 * Loads one list of activity for a range of days and shows it without paging or tabs. The page and
 * its template share the state of one `ActivityLoader`: range, records and loading flag are read
 * from there, and the date field hands a new range back to it. Opening, refreshing and picking
 * days all end in `getHistory`, which empties the list before it asks again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { ActivityListComponent } from './history/activity-list.component';
import { ActivityLoader, type DateRange } from './history/activity-loader';
import type { RowOf } from './history/activity-views';
import { DateRangeFieldComponent } from './history/date-range-field.component';

/**
 * Missing points count as 0, but only where the programme has points. An order with amount 50 and
 * no points gives a change of 0 with `hasPoints`, and undefined without it, which keeps "no
 * change" apart from "no such column".
 */
const rowOf: RowOf = ({ amount, points = 0 }, hasPoints) => ({
  amount,
  change: hasPoints ? points : undefined,
});

/** What has earned points or, in a programme without points, the orders: a plain list. */
@Component({
  selector: 'app-transaction-page',
  imports: [
    ActivityListComponent,
    ContainerLayoutComponent,
    DateRangeFieldComponent,
    NavBarComponent,
    TranslatePipe,
  ],
  providers: [ActivityLoader],
  template: `
    <app-container-layout>
      <app-nav-bar
        nav
        back
        refresh
        [title]="'crm.membership.transaction-page.transaction-history' | translate"
        (refreshClick)="refreshClicked()"
      />
      <main center class="page-body">
        <app-date-range-field
          [range]="loader.range"
          [today]="loader.now"
          (rangeChange)="rangePicked($event)"
        />
        <app-activity-list
          [showsReference]="true"
          [records]="loader.isLoading ? [] : loader.allActivity"
          [rowOf]="rowOf"
          [isLoading]="loader.isLoading"
          [showsYear]="systemConfigService.crmTransactionHistoryShowYear"
        />
      </main>
    </app-container-layout>
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TransactionPageComponent extends CrmBasePage {
  /**
   * Provided by this component, so the range picked here lives and ends with the page.
   */
  protected readonly loader = inject(ActivityLoader);
  protected readonly rowOf = rowOf;

  override ngOnInit(): void {
    super.ngOnInit();
    this.getHistory();
  }

  protected refreshClicked(): void {
    this.getHistory();
  }

  protected rangePicked(range: DateRange): void {
    // Must be set before the call below, which passes on a type but no days.
    this.loader.range = range;
    this.getHistory();
  }

  private getHistory(): void {
    // Emptied first, so that a failed request cannot leave the rows of the former range under the
    // new one.
    this.loader.allActivity = [];
    this.loader
      .getHistory({ type: this.crmHasFeature('point') ? 'earn' : 'order' })
      .subscribe({ error: (error) => this.showError(error) });
  }
}
