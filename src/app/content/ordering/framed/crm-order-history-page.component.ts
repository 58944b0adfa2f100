/*
 * Shows a page of the back end in a frame, for the current brand, session and language. The
 * address is put together once, as the component is created, so a later change of session or
 * language does not reach an open frame. Loading is switched on in ngOnInit and off when the frame
 * reports that it has loaded.
 */
import { ChangeDetectionStrategy, Component, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { PageFrameComponent } from './page-frame.component';

/** The back end's own page of the session's orders. */
@Component({
  selector: 'app-order-history-page',
  imports: [ContainerLayoutComponent, NavBarComponent, PageFrameComponent, TranslatePipe],
  template: `
    @let title = 'crm.ordering.order-history-page.order-history' | translate;
    <app-container-layout id="orderHistoryContainer">
      <app-nav-bar nav [title]="title" [back]="canBack()" [menu]="hasMenu()" />
      <app-page-frame
        center
        frameId="iframeHistory"
        [class.tab]="isTab()"
        [address]="iframeSrc"
        [name]="title"
        (loaded)="superloading(false)"
      />
    </app-container-layout>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CrmOrderHistoryPageComponent extends CrmBasePage implements OnInit {
  readonly iframeSrc = this.summaryAddress();

  override ngOnInit(): void {
    super.ngOnInit();
    // The frame's loaded event is what ends this again.
    this.superloading(true);
  }

  private summaryAddress(): string {
    const { configService, context } = this;
    // Each value is encoded by itself: the session "S 1" becomes S%201, and an ampersand in the
    // language cannot begin another parameter. A missing value is sent as the word null.
    const query = Object.entries({
      brand: context.brandId,
      page: 'brand-summary',
      session: configService.getSessionId(),
      embed: true,
      lang: configService.getLocale(),
    }).map(([name, value]) => `${name}=${encodeURIComponent(value ?? 'null')}`);
    return `${configService.getApi()}/scan?${query.join('&')}`;
  }
}
