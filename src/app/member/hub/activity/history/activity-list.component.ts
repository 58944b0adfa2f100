/*
 * Draws a list of activities in portions, so that a long history does not hold up the first paint.
 * Each new array of records starts again with one portion, and a subscription to later frames
 * raises the number drawn until it covers the list. How a record turns into a row is left to the
 * function that the parent passes in, so the same list serves transactions, redemptions and the
 * combined view.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Input,
  type OnChanges,
  type SimpleChanges,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Subscription, takeWhile } from 'rxjs';
import { MemberContext } from '../../../../core/context/member/member-context';
import { listsFeature } from '../../../../model/features';
import { OrderNowService } from '../../../../platform/navigation/targets/order-now.service';
import { EmptyListComponent } from '../../../../shared/page/empty-list.component';
import { laterFrames } from '../../../../util/page/later-frames';
import type { ActivityRecord } from './activity-record';
import { ActivityRowComponent } from './activity-row.component';
import type { RowOf } from './activity-views';

/** A phone shows no more of them at once; the others follow frame by frame. */
const ROWS_PER_FRAME = 8;

/** Activities, one to a row; or why there are none. */
@Component({
  selector: 'app-activity-list',
  imports: [ActivityRowComponent, EmptyListComponent, TranslatePipe],
  templateUrl: './activity-list.component.html',
  styleUrl: './activity-list.component.scss',
  host: { class: 'waiting-blocks' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ActivityListComponent implements OnChanges {
  protected readonly context = inject(MemberContext);
  private readonly destroyRef = inject(DestroyRef);
  private readonly ordering = inject(OrderNowService);

  @Input({ required: true }) records: readonly ActivityRecord[] = [];
  @Input({ required: true }) rowOf!: RowOf;
  @Input() isLoading = false;
  /** The key of the sentence that an empty list shows. */
  @Input() emptyText = 'crm.membership.transaction-page.no-history';
  @Input() leadsToOrdering = false;
  /** With the number of each activity. */
  @Input() showsReference = false;
  @Input() showsYear?: boolean;

  /**
   * How many rows may be drawn; it can exceed the length of the list.
   */
  protected drawn = ROWS_PER_FRAME;
  private drawing?: Subscription;

  protected get hasPoints(): boolean {
    return listsFeature(this.context.crm, 'point');
  }

  ngOnChanges({ records }: SimpleChanges): void {
    // Changes of the other inputs keep the rows that are already drawn. Only a new array counts as
    // a change, not one that was altered in place.
    if (!records) return;
    // An earlier run may still be going; left alone, it would raise the same counter and double
    // the pace.
    this.drawing?.unsubscribe();
    this.drawn = ROWS_PER_FRAME;
    // The condition is checked before each step. With 20 records the count goes 8, 16, 24, and the
    // next frame ends the run; with 8 or fewer it ends without a step.
    this.drawing = laterFrames(this.destroyRef)
      .pipe(takeWhile(() => this.drawn < this.records.length))
      .subscribe(() => (this.drawn += ROWS_PER_FRAME));
  }

  protected orderNowClicked(): void {
    this.ordering.orderNowHandle({ brandId: this.context.brandId });
  }
}
