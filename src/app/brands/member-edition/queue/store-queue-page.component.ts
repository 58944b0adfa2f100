import { ChangeDetectionStrategy, Component } from '@angular/core';
import { storeClock } from '../../../core/context/directory/store-clock';
import { Store } from '../../../model/store/store';
import { StoreQueuePageBase, StoreQueueViewComponent } from '../../../queue';

/** Where a guest of Rondivo takes a ticket for a store's queue. */
@Component({
  selector: 'app-store-queue-page',
  imports: [StoreQueueViewComponent],
  template: '<app-store-queue-view [page]="this" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreQueuePageComponent extends StoreQueuePageBase {
  override ngOnInit(): void {
    this.dropOldTicket();
    super.ngOnInit();
  }

  /** A ticket ends with the day of the store that has given it. */
  private dropOldTicket(): void {
    const { store } = this.queueContext;
    const isShut =
      store?.closed ||
      (store && !Store.isOpeningHours(store, storeClock(store, this.timeService.getTime())));
    if (isShut) this.queueContext.clear();
  }
}
