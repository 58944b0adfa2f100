import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { MainContext } from '../../../core/context/main-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { Data } from '../../../model/data';
import { Order } from '../../../model/order/order';
import { OrderItem } from '../../../model/order/order-item';
import { isAtTable } from '../../../model/order/order-mode';
import type { PlacedOrder, PlacedOrderItem } from '../../../model/order/placed-order';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import type { SdkDeeplink } from '../../../platform/container/native/sdk-records';
import type { NavItem } from '../../../platform/navigation/menus/nav-item';
import { NavigationMenuService } from '../../../platform/navigation/menus/navigation-menu.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { OrderNowService } from '../../../platform/navigation/targets/order-now.service';
import { SignInReminder } from '../../../shared/member/sign-in-reminder';
import { OrderAgain } from '../detail/order-again';
import { PassItemService } from './pass-item.service';

/** What goes along to each place in which ordering may happen. */
interface Luggage {
  /** To a wallet's mini program: the query of its mode choice. */
  miniProgram?(): Params;
  /** To the ordering browser of the phone app. */
  deeplink?: SdkDeeplink;
  /** To our own menu page. */
  queue?(): void;
  /** Leads there, in place of the choice among the brand's stores. */
  open?(): void;
}

/** Starts a new order. The menu page checks the old lines and asks before it adds them. */
@Injectable()
export class Reordering {
  private readonly context = inject(MainContext);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);
  private readonly navigationMenuService = inject(NavigationMenuService);
  private readonly ordering = inject(OrderNowService);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly passItemService = inject(PassItemService);
  private readonly reminder = inject(SignInReminder);
  private readonly orderAgain = inject(OrderAgain);

  /** An order was pressed, and the way is not known yet. */
  get isWaiting(): boolean {
    return this.orderAgain.isWaiting;
  }

  goOrder(): void {
    const start = () => this.start({});
    if (!this.reminder.show(start)) start();
  }

  reorderClicked(order: PlacedOrder): void {
    // None of the brand's own stores has a food court's dishes. Who ate at a table has left it since.
    const inCourt = order.courtId && !isAtTable(order.type);
    this.start({
      miniProgram: () => {
        this.passItemService.order = order;
        return { comeFromReorder: true };
      },
      deeplink: { addReorder: JSON.stringify(order), addReorderId: order.id },
      queue: () => this.deepLinkService.addPendingOrder(Data.toData(Order, order), false),
      open: inCourt ? () => void this.orderAgain.goOrder(order) : undefined,
    });
  }

  itemClicked(line: PlacedOrderItem): void {
    const copy = Data.toData(OrderItem, line);
    this.start({
      miniProgram: () => {
        this.passItemService.orderItemData = copy;
        return { comeFromReorderItem: true };
      },
      deeplink: { addOrderItem: JSON.stringify(line) },
      queue: () => this.deepLinkService.addPendingOrderItem(copy, false),
    });
  }

  private start({ miniProgram, deeplink, queue, open }: Luggage): void {
    const { routingService } = this;
    const { brandId } = this.context;
    if (this.hasMiniProgramPage()) {
      const queryParams = miniProgram?.();
      routingService.navigate(`/miniapp/selectmode/brand/${brandId}`, { queryParams });
    } else if (!routingService.canOpenSdkBrowser({ toBrandDirectory: true, deeplink })) {
      queue?.();
      if (open) open();
      else this.ordering.orderNowHandle({ brandId });
    }
  }

  /** Only a brand with pages of its own in the wallet lists them as tabs. Others order as in a browser. */
  private hasMiniProgramPage(): boolean {
    const tabs = this.navigationMenuService.getDeviceConfig('nav')?.tabbar ?? [];
    const isPage = ({ route }: NavItem) => !!route?.startsWith('/miniapp/selectmode/');
    return this.platformService.isEmbedded() && tabs.some(isPage);
  }
}
