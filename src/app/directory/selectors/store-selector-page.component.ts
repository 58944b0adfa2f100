import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../core/context/directory/directory-context-manager';
import { OrderContext } from '../../core/context/order/order-context';
import { DirectoryService } from '../../engine/directory/directory.service';
import { OrderManager } from '../../engine/order/order-manager';
import { OrderFlowManager } from '../../engine/selection/order-flow-manager';
import { sameId } from '../../model/id';
import type { Store } from '../../model/store/store';
import { DialogFrameComponent } from '../../ordering';
import { IconComponent } from '../../shared/pictures/icon.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../ui/base-page';
import { PriceDisplayPipe } from '../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { type StallOrder, stallOrder } from './stall-order';

/** The stalls of a food court that serve in the order's mode, with what is ordered at each. */
@Component({
  selector: 'app-store-selector-page',
  imports: [DialogFrameComponent, IconComponent, LocaleStringPipe, PriceDisplayPipe, TranslatePipe],
  templateUrl: './store-selector-page.component.html',
  styles: ':host { --dialog-ground: var(--ground); }',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreSelectorPageComponent extends BasePage implements OnInit {
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly directoryService = inject(DirectoryService);

  protected stalls: { store: Store; ordered: StallOrder }[] = [];

  override ngOnInit(): void {
    super.ngOnInit();
    this.directoryContext.cloneStateToTemp();
    const mode = this.orderContext.mode ?? '';
    const subs = this.orderManager.order?.subs;
    this.stalls = (this.court?.stores ?? [])
      .filter(({ modes }) => modes?.includes(mode))
      .map((store) => ({ store, ordered: stallOrder(subs, store.id) }));
  }

  protected isCurrent({ id }: Store): boolean {
    return sameId(id, this.orderContext.storeId);
  }

  protected choose(store: Store): void {
    this.directoryContextManager.setSelectedStoreId(store);
    this.directoryContextManager.setSelectedMode(this.orderContext.mode ?? null);
    this.directoryService.confirmAndNavigateToStartOrder(false, true);
  }

  protected showDetails(): void {
    const sumOf = (member: keyof StallOrder) =>
      this.stalls.reduce((sum, { ordered }) => sum + ordered[member], 0);
    this.orderFlowManager.showCourtModeStoreSelector({
      showContinueOrdering: true,
      grandTotalAllStores: sumOf('grandTotal'),
      itemCountAllStores: sumOf('count'),
    });
  }
}
