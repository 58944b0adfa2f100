import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from './analytics.service';
import { itemListParams } from './records/ecommerce-records';
import type { Given } from './records/tracked-things';
import { TuneService } from './tune.service';

/** Reports of a visit that no page sends by itself. The others load with every first page. */
@Injectable({ providedIn: 'root' })
export class VisitAnalytics {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly tuneService = inject(TuneService);

  /** Lets the affiliate service note which partner the guest came from. */
  captureLanding(domain = this.tuneService.DEFAULT_DOMAIN): void {
    if (this.tuneService.available) this.tuneService.openQueue(domain).identify?.();
  }

  trackRoute(title: Given<string>): void {
    const content_id = location.pathname;
    this.analyticsService.track('event', 'page_view', { content_id, page_title: title });
    this.analyticsService.track('event', 'route', { content_id });
  }

  trackDialog(id: string): void {
    this.analyticsService.track('event', 'dialog', { content_id: id, path: location.pathname });
  }

  /** All items of a group as seen, one turn later. */
  trackViewItems(...list: Parameters<typeof itemListParams>): void {
    this.analyticsService.later(() =>
      this.analyticsService.track('event', 'view_item', itemListParams(...list)),
    );
  }
}
