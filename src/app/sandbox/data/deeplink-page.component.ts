import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { catchError, EMPTY } from 'rxjs';
import { OrderContextManager } from '../../engine/loading/order-context-manager';
import { OrderManager } from '../../engine/order/order-manager';
import { Data } from '../../model/data';
import type { Menu } from '../../model/menu/menu';
import { DeepLinkService } from '../../platform/container/deep-link.service';
import { BasePage } from '../../ui/base-page';
import { TEST_SETTINGS } from '../test-settings';
import { sampleOrder } from './sample-order';

const QUERY = {
  addItemId: '500-ITEM1,500-ITEM2',
  addDiscountCode: 'ABCD',
  addOfferId: 'MYOFFER1',
  sid: TEST_SETTINGS.sessionId,
  p1: 'v1',
  p2: 'v2',
};

/** What a link can ask of an order: its actions wait here until a menu takes them. */
@Component({
  selector: 'app-deeplink-page',
  templateUrl: './deeplink-page.component.html',
  styleUrl: '../tool-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeeplinkPageComponent extends BasePage {
  protected readonly deepLinkService = inject(DeepLinkService);
  protected readonly orderManager = inject(OrderManager);
  private readonly orderContextManager = inject(OrderContextManager);

  readonly testLink = `/test/deeplink/store/${TEST_SETTINGS.id}?${new URLSearchParams(QUERY)}`;
  readonly storeId = String(TEST_SETTINGS.id);
  readonly mode = 'takeaway';
  readonly orderLink = TEST_SETTINGS.orderLink;
  readonly fakeOrder = sampleOrder();
  /** That of the store which this page has loaded. */
  menu?: Menu;

  constructor() {
    super();
    console.log('DeeplinkPageComponent construct');
    this.deepLinkService.processUrl();
  }

  /** Models hold links to each other, which the text leaves out. */
  protected textOf(value: unknown): string {
    return JSON.stringify(value, Data.JsonReplacer);
  }

  protected reorderItem(): void {
    this.deepLinkService.addPendingOrderItem(this.fakeOrder.orderitems[0], false);
    this.goOrder();
  }

  protected reorder(): void {
    this.deepLinkService.addPendingOrder(this.fakeOrder, false);
    this.goOrder();
  }

  /** Actions that are not automatic are for a menu page to ask about, and end here. */
  protected loadMenu(): void {
    this.orderContextManager
      .getMenu(this.storeId, this.mode)
      .pipe(catchError(() => EMPTY))
      .subscribe((store) => {
        this.store = store;
        this.menu = store.menu;
        this.orderManager.createOrder(store, this.mode, {});
        this.orderManager.processActions(this.deepLinkService.popOrderActions());
      });
  }

  private goOrder(): void {
    this.routingService.navigate(this.orderLink, { queryParams: {}, queryParamsHandling: '' });
  }
}
