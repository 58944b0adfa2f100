import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filter } from 'rxjs';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { injectLater } from '../../core/inject-later';
import { ORDER_MANAGER } from '../../core/upper-services';
import { PageQuery } from './page-query';
import { RoutingService } from './routing.service';

/**
 * The `locale` of a link counts whenever the page is loaded. So a language that the guest chooses
 * takes its place: in the address, and in that to which a payment leads back.
 */
@Injectable({ providedIn: 'root' })
export class ChosenLanguage {
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);
  private readonly pageQuery = inject(PageQuery);
  private readonly orderManager = injectLater(ORDER_MANAGER);

  constructor() {
    inject(SubscribeService)
      .getObservable('language')
      .pipe(
        filter(Boolean),
        // Before the first page nobody has chosen.
        filter(() => !!this.router.lastSuccessfulNavigation()),
        takeUntilDestroyed(),
      )
      .subscribe((language) => this.take(language));
  }

  private take(locale: string): void {
    const named = this.routingService.getQuery('locale');
    if (named && named !== locale) void this.pageQuery.replace({ locale });
    const { order, managers } = this.orderManager();
    for (const held of [order, ...managers.map((manager) => manager.order)]) {
      if (held?.sourceUrl) held.sourceUrl = inLanguage(held.sourceUrl, locale);
    }
  }
}

function inLanguage(address: string, locale: string): string {
  return address.replace(/([?&]locale=)[^&#]*/, `$1${locale}`);
}
