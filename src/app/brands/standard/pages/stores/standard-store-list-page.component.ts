/*
 * Adapts the shared directory landing page to the standard edition: it names the modes on offer,
 * with a smaller choice for catering, and adds an optional title. It also takes the number of
 * saved addresses and sends somebody who has none to the page for adding one.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import {
  DeliveryComponent,
  DirectoryLandingBase,
  ModeTogglesComponent,
  TakeawayComponent,
  WebStoreListComponent,
} from '../../../../directory';
import { DirectoryService } from '../../../../engine/directory/directory.service';
import type { OrderMode } from '../../../../model/order/order-mode';
import { isPageShown } from '../../../../platform/navigation/pages/page-shown';
import { ContainerLayoutComponent } from '../../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';

const TITLE = 'store.directory.title';

/** The store directory among the app's pages. */
@Component({
  selector: 'app-store-list-page',
  imports: [
    ContainerLayoutComponent,
    DeliveryComponent,
    ModeTogglesComponent,
    NavBarComponent,
    TakeawayComponent,
    WebStoreListComponent,
  ],
  hostDirectives: [UsesPatterns],
  templateUrl: './standard-store-list-page.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StandardStoreListPageComponent extends DirectoryLandingBase {
  private readonly directory = inject(DirectoryService);

  /**
   * These two fields get their values after the base class's constructor has finished, so code
   * that runs during that construction does not see them yet.
   */
  protected override readonly allowedModes: OrderMode[] = ['takeaway', 'delivery', 'dinein', 'web'];
  protected override readonly takesAnyMode = true;

  /** A brand may have no such text. */
  get showTitle(): string {
    // For a key without a text, ngx-translate returns the key itself, so an unchanged
    // 'store.directory.title' means that there is no title.
    const title: string = this.t.instant(TITLE);
    return title === TITLE ? '' : title;
  }

  /** Somebody without an address can only add one, unless he has left the page meanwhile. */
  updateTotalSavedAddress(count: number): void {
    // Without the second condition a count that arrives late would pull the user away from another
    // page.
    if (count === 0 && isPageShown(this.router, this.route))
      this.directory.navigateToAddAddressPage();
  }

  /**
   * Leaves out 'dinein' and 'web' from the modes above, and builds a new array at each call.
   */
  protected override cateringModes(): OrderMode[] {
    return ['takeaway', 'delivery'];
  }
}
