/*
 * Recognises links that name a place and turns them into actions to be run later. `parseUrlParams`
 * reads the link, and `OrderingLinks` judges tables and menus, while queues are handled here.
 * Recognising and acting are kept apart: a method answers a function or undefined, and the caller
 * decides when to run it.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { sameId } from '../../../model/id';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { parseUrlParams } from '../../../platform/navigation/targets/link-params';
import {
  type LinkAction,
  OrderingLinks,
} from '../../../platform/navigation/targets/ordering-links.service';
import { TargetService } from '../../../platform/navigation/targets/target.service';
import type { AlertAnswer } from '../../../ui/dialogs/dialog-data';
import { DialogService } from '../../../ui/dialogs/dialog.service';

/** Links to a table, a store's menu or a queue. Each test answers the action, if it is such a link. */
@Injectable({ providedIn: 'root' })
export class PlaceLinks {
  private readonly context = inject(MainContext);
  private readonly translate = inject(TranslateService);
  private readonly routingService = inject(RoutingService);
  private readonly targets = inject(TargetService);
  private readonly orderingLinks = inject(OrderingLinks);
  private readonly dialogService = inject(DialogService);

  /**
   * The first match wins, in the order table, menu, queue. `fromDownload` matters to the table
   * test alone.
   */
  any(link: string, fromDownload = false): LinkAction | undefined {
    return this.table(link, fromDownload) ?? this.storeMenu(link) ?? this.queue(link);
  }

  table(link: string, fromDownload = false): LinkAction | undefined {
    return this.orderingLinks.table(parseUrlParams(link), fromDownload);
  }

  storeMenu(link: string): LinkAction | undefined {
    return this.orderingLinks.storeMenu(parseUrlParams(link));
  }

  /**
   * `AppLinks` also calls this merely to classify a link, so whatever has an effect must stay
   * inside the returned function.
   */
  queue(link: string): LinkAction | undefined {
    const { store, brand } = this.orderingLinks.placeOf(parseUrlParams(link));
    if (!store || !link.includes('/queue/store/')) return undefined;
    return () => {
      // Compared when the action runs, not when the link is read, so it is the brand of that
      // moment that counts.
      if (this.isOtherBrand(brand)) return this.tellOtherRegion({ offerSettings: true });
      const queryParams = { brandId: brand ?? this.context.brandId, back: true };
      this.routingService.navigate(`/queue/store/${store}`, { queryParams });
    };
  }

  /**
   * A link that names no brand counts as one of the current brand.
   */
  isOtherBrand(brand: string | undefined): boolean {
    return !!brand && !sameId(brand, this.context.brandId);
  }

  /** Each region is a brand of its own, and the settings page switches between them. */
  tellOtherRegion({ offerSettings = false } = {}): void {
    // `DownloadAppLink` passes no options, so there the answer has no consequence.
    const onAnswer = (answer: AlertAnswer) => {
      if (offerSettings && answer === 'confirm') this.targets.processDeeplink('#settings');
    };
    const message = this.translate.instant('app.home-page.qrcode-different-location');
    this.dialogService.showAlert('', message, onAnswer, offerSettings);
  }
}
