/*
 * Shows a single entry, taken from the navigation state if one was put there and otherwise fetched
 * by the type and id in the route. The constructor decides: an entry without a body, which
 * includes the empty object of a direct visit, leads to a fetch. A failed fetch leaves the page
 * before the error is shown. The order button leads to the reorder page in the app and to the
 * order history elsewhere.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { askForPresentSession } from '../../core/answers';
import { OrderNowService } from '../../platform/navigation/targets/order-now.service';
import { CrmBasePage } from '../../shared/member/base/crm-base-page';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { ImgComponent } from '../../shared/pictures/img.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { DateLocalePipe } from '../../ui/pipes/date-locale.pipe';
import type { InboxMessage } from './inbox-message';
import { InboxService } from './inbox.service';
import { MessageBodyComponent } from './message-body.component';
import { MessageTitleComponent } from './message-title.component';

/** One entry of the inbox. The list hands it over; opened by its address, it is fetched. */
@Component({
  selector: 'app-inbox-page',
  imports: [
    ContainerLayoutComponent,
    DateLocalePipe,
    ImgComponent,
    MessageBodyComponent,
    MessageTitleComponent,
    NavBarComponent,
    TranslatePipe,
  ],
  templateUrl: './message-detail-page.component.html',
  styleUrl: './message-detail-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MessageDetailPageComponent extends CrmBasePage {
  private readonly inboxService = inject(InboxService);
  private readonly ordering = inject(OrderNowService);

  // Not by way of `navParams`, which take a text of that name from the address first.
  inboxItem: InboxMessage | null = Object(history.state).inboxItem ?? {};
  isLoading = false;
  readonly msgId: string = this.route.snapshot.params['msgId'];
  readonly type: string = this.route.snapshot.params['type'];

  constructor() {
    super();
    // Field initializers run before this line, so `type` and `msgId` are already set when
    // `fetchDetails` reads them.
    if (!this.inboxItem?.body) this.fetchDetails();
  }

  get hasImage(): boolean {
    return !!this.inboxItem?.images?.['default'];
  }

  fetchDetails(): void {
    const url = this.inboxService.getMessageDetailURL(this.type, this.msgId);
    // A type that is not among the known kinds gives no address. The loading flag stays down and
    // the entry stays as it was.
    if (!url) return;
    this.isLoading = true;
    askForPresentSession(this.configService, () => this.dataService.get<InboxMessage | null>(url))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (message) => {
          this.isLoading = false;
          // The answer replaces the whole entry, including what the list handed over. It may be
          // null, so readers of `inboxItem` must allow for that.
          this.inboxItem = message;
        },
        error: (error: unknown) => void this.leave(error),
      });
  }

  orderDetailClicked(): void {
    const { coreRoutingService, context } = this;
    const brandId = context.brandId ?? undefined;
    if (this.platformService.isApp()) {
      coreRoutingService.navigate(`app/reorder/brand/${brandId}`, { queryParams: { back: null } });
      return;
    }
    // Outside the app the open modals are closed before the order history is asked for.
    coreRoutingService.navigateCloseAllModal();
    this.ordering.orderHistoryClicked({ brandId });
  }

  /** The step back would close the alert. */
  private async leave(error: unknown): Promise<void> {
    this.isLoading = false;
    this.coreRoutingService.leave();
    await this.coreRoutingService.historySettled();
    this.showError(error);
  }
}
