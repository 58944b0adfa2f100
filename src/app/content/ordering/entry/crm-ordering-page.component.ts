/*
 * Offers takeaway and dine-in as two buttons and passes the choice straight to the routing
 * service, so the page itself remembers nothing. The navigation bar is given a callback for its
 * back button, which leads to the member home.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';

/** Asks how the member wants to order. */
@Component({
  selector: 'app-ordering-page',
  imports: [ContainerLayoutComponent, NavBarComponent, TranslatePipe],
  template: `
    <app-container-layout>
      <app-nav-bar
        nav
        [title]="'crm.ordering.ordering' | translate"
        [back]="canBack()"
        [backCallBack]="leave"
        [menu]="hasMenu()"
      />
      <main center class="page-body" [class.tab]="isTab()">
        <button type="button" (click)="routingService.goDirectory()">
          <img src="assets/images/order-mode/takeaway.svg" alt="" />
          {{ 'crm.ordering.takeaway' | translate }}
        </button>
        <button type="button" (click)="handleDineinClick()">
          <img src="assets/images/order-mode/dinein.svg" alt="" />
          {{ 'crm.ordering.dinein' | translate }}
        </button>
      </main>
    </app-container-layout>
  `,
  styleUrl: './crm-ordering-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CrmOrderingPageComponent extends CrmBasePage {
  /** Always to the member home: the page before may have been sign-in. */
  protected readonly leave = (): boolean => {
    // This runs as an arrow function held in a field, because the navigation bar gets the bare
    // function and calls it later. A plain method passed that way would lose its hold on the page
    // and find no routingService.
    this.routingService.goHome();
    return false;
  };

  /**
   * Dine-in goes through this method, while the takeaway button calls the routing service from the
   * template.
   */
  handleDineinClick(): void {
    this.routingService.goOrderDinein();
  }
}
