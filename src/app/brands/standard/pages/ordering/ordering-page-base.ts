/*
 * Turns the brand's order modes into tiles and passes the chosen one to the order service, or
 * starts the order without any choice when the setting skips the page. A tap runs through
 * `startOrderClick` and a skip through `skip`; both end in `orderNow`, which adds the brand. A
 * subclass can put a step before either by overriding it and calling super.
 */
import { Directive, inject, type OnInit } from '@angular/core';
import { MatRipple } from '@angular/material/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OrderMode } from '../../../../model/order/order-mode';
import { OrderNowService } from '../../../../platform/navigation/targets/order-now.service';
import { ContainerLayoutComponent } from '../../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../../shared/page/nav-bar/nav-bar.component';
import { BasePage } from '../../../../ui/base-page';
import { SafeHtmlPipe } from '../../../../ui/pipes/safe-html.pipe';

/** What `ordering-page.html` shows. */
export const ORDERING_PAGE_PARTS = [
  ContainerLayoutComponent,
  MatRipple,
  NavBarComponent,
  SafeHtmlPipe,
  TranslatePipe,
];

/** The modes that the page can offer. */
const MODES = new Map<OrderMode, { name: OrderMode; i18n: string }>([
  ['takeaway', { name: 'takeaway', i18n: 'modes.takeaway' }],
  ['dinein', { name: 'dinein', i18n: 'modes.dinein' }],
  ['delivery', { name: 'delivery', i18n: 'modes.delivery' }],
  ['web', { name: 'web', i18n: 'modes.web' }],
]);

/** Where an order begins: a tile for each way to get it, or no page at all. */
@Directive()
export abstract class OrderingPageBase extends BasePage implements OnInit {
  private readonly ordering = inject(OrderNowService);

  readonly skipsPage = this.settingManager.get('app.skipOrderPage');
  /**
   * A mode that the table lacks becomes an empty array, which `flatMap` drops. The tiles keep the
   * brand's order, not that of the table.
   */
  readonly modes = (this.context.brand?.modes ?? []).flatMap((mode) => MODES.get(mode) ?? []);

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.skipsPage) this.skip();
  }

  startOrderClick(mode: OrderMode, options = {}): void {
    const isWeb = mode === 'web';
    // Both flags are true for 'web' alone. The caller's `options` are spread later and win over
    // them.
    const request = { mode, ignoreMenuFirstFlow: isWeb, autoSelectSingleStore: isWeb };
    this.orderNow({ ...request, ...options });
  }

  protected skip(): void {
    this.orderNow({ replaceUrl: true });
  }

  private orderNow(request: object): void {
    // A brand in the navigation parameters comes before the one in the context; only null or
    // undefined falls through.
    const brandId = this.navParams.get<string>('brandId') ?? this.context.brandId;
    this.ordering.orderNowHandle({ brandId, ...request });
  }
}
