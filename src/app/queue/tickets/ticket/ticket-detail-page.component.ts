/*
 * Shows the guest's ticket under a navigation bar and, if the brand has advertisements for this
 * place, opens them in a dialog. Loading and following the ticket are left to the base class; this
 * one adds the way back and the reminder. The dialog does not wait for the ticket, so either may
 * appear first.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Ad } from '../../../model/store/ad';
import { HistoryDepth } from '../../../platform/navigation/history/history-depth';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { TicketDetailPageBase } from './ticket-detail-page-base';
import { TicketDetailViewComponent } from './ticket-detail-view.component';

/** The guest's ticket. It opens with what the brand has to tell those who wait. */
@Component({
  selector: 'app-ticket-detail-page',
  imports: [NavBarComponent, TicketDetailViewComponent, TranslatePipe],
  template: `
    <app-ticket-detail-view [page]="this">
      <app-nav-bar
        back
        [backCallBack]="hasPageBehind"
        [title]="'directory.pages.queue-page.title' | translate"
      />
    </app-ticket-detail-view>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TicketDetailPageComponent extends TicketDetailPageBase {
  /**
   * The base class has a private `destroyRef` of its own, and a second private field of that name
   * would not compile.
   */
  private readonly life = inject(DestroyRef);
  private readonly historyDepth = inject(HistoryDepth);
  readonly queueDetail = this.adService.filterAds(this.context.ads, 'queue-detail');

  /** A text message opens the ticket as the first page: Back then leads to the store’s queues. */
  protected readonly hasPageBehind = () => {
    if (this.historyDepth.current) return true;
    // Replaces the ticket's entry in the history, so that Back from the store's queues does not
    // return here.
    this.routingService.navigate(`queue/store/${this.storeId}`, { replaceUrl: true });
    return false;
  };

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.queueDetail.length) void this.remind(this.queueDetail);
  }

  private async remind(ads: Ad[]): Promise<void> {
    const { QueueRemindDialogComponent } = await import('./queue-remind-dialog.component');
    // The import may finish after the guest has left, and the dialog would then open over another
    // page.
    if (this.life.destroyed) return;
    this.dialogService.openComponent(QueueRemindDialogComponent, { ads, showCancleButton: false });
  }
}
