import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import type { Id } from '../../model/id';
import type { Ad } from '../../model/store/ad';
import { CrmRoutingService } from './crm-routing.service';

/** Further addresses of the member area, apart from those that load with the menu page. */
@Injectable({ providedIn: 'root' })
export class MemberPages {
  private readonly routing = inject(CrmRoutingService);

  goEwallet(input: object = {}, queryParams: Params = {}): void {
    this.routing.openOwnersDialog('ewallet/details', input, { queryParams });
  }

  goOrder(): void {
    this.routing.openPage('ordering');
  }

  goByodOrderingPage(): void {
    this.routing.openPage('ordering/byod');
  }

  goSettings(): void {
    this.routing.openPage('settings');
  }

  /** A message about an order leads to the orders. */
  goInboxItem(id: Id, type: string): void {
    if (type === 'order') this.routing.goByodHistoryPage();
    else this.routing.openPage(`inbox/${type}/${id}`);
  }

  /** The news, with one of them open. */
  goNewsWithPopup(news: Ad): void {
    this.routing.openPage('news', { news });
  }
}
