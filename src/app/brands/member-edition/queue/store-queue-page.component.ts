import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { storeClock } from '../../../core/context/directory/store-clock';
import { Store } from '../../../engine/models/store/store';
import { StoreQueuePageBase, StoreQueueViewComponent } from '../../../queue';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';

/** Where a guest of Rondivo takes a ticket for a store's queue. */
@Component({
  selector: 'app-store-queue-page',
  imports: [NavBarComponent, StoreQueueViewComponent, TranslatePipe],
  template: `
    <app-store-queue-view [page]="this">
      <app-nav-bar
        language
        user
        [title]="'directory.pages.queue-page.title' | translate"
        [back]="canBack()"
      />
    </app-store-queue-view>
  `,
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
