import {
  type AfterContentChecked,
  ChangeDetectorRef,
  DestroyRef,
  Directive,
  inject,
  type Provider,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd } from '@angular/router';
import { asapScheduler, filter, observeOn, startWith, take } from 'rxjs';
import { OrderContext } from '../../../core/context/order/order-context';
import { BaseMenuService } from '../../../engine/loading/base-menu.service';
import { ExclusiveItemService } from '../../../engine/menu/exclusive-item.service';
import type { Item } from '../../../model/menu/item';
import type { OrderItem } from '../../../model/order/order-item';
import { HistorySteps } from '../../../platform/navigation/history/history-steps';
import { BasePage } from '../../../ui/base-page';
import { injectOpenAbove } from '../base/open-above';
import { EnlargeItemImageDialogComponent } from '../parts/item/enlarge-item-image-dialog.component';
import { AddToOrder } from './add-to-order';
import { ItemDialogState } from './item-dialog-state';
import { ItemQuantityRules } from './item-quantity-rules';
import { SetChoices } from './set-choices';
import { appendParentGroup, workingCopyOf } from './set-groups';

/** What an item dialog works with. Each injects only those before it. */
export const ITEM_DIALOG_PROVIDERS: Provider[] = [
  ItemDialogState,
  ItemQuantityRules,
  SetChoices,
  AddToOrder,
];

/**
 * The base of the dialogs that configure an item: how they start, close and show its pictures. Each
 * brings `ITEM_DIALOG_PROVIDERS`, which do the work. Until the end the order stays as it is.
 */
@Directive()
export abstract class ItemDialogBase extends BasePage implements AfterContentChecked {
  readonly orderContext = inject(OrderContext);
  private readonly baseMenuService = inject(BaseMenuService);
  private readonly exclusiveItemService = inject(ExclusiveItemService);
  private readonly cd = inject(ChangeDetectorRef);
  protected readonly destroyRef = inject(DestroyRef);
  protected readonly openAbove = injectOpenAbove();
  private readonly auxId = this.routingService.getAuxProfile().id;

  readonly state = inject(ItemDialogState);
  readonly quantity = inject(ItemQuantityRules);
  readonly choices = inject(SetChoices);
  protected readonly toOrder = inject(AddToOrder);

  /** Whether this dialog lies above another. */
  readonly showBack = (inject(HistorySteps).state.auxDepth ?? 0) > 1;
  /** False when the opener insists on a choice. The header follows `canClose`. */
  readonly showClose = !this.state.itemSelectionOpt?.mandatory;

  /** A choice that cannot be completed is not insisted on: the guest would be locked in. */
  get canClose(): boolean {
    return this.showClose || this.toOrder.isBlocked();
  }

  /** Whether the close button leaves the dialogs beneath open. */
  get closesOneLevel(): boolean {
    return this.state.isUnlockItem || !this.showClose;
  }

  get memberExclusive(): boolean {
    return this.exclusiveItemService.existInExclusive(this.state.mainItem?.id);
  }

  get currentOi(): OrderItem | null {
    return this.state.orderItemBuilder?.build() ?? null;
  }

  /** Parts of a dialog change its line while they are drawn, so it is drawn once more. */
  ngAfterContentChecked(): void {
    this.cd.detectChanges();
  }

  /** The brand's picture for items that have none. */
  getItemUrl(size?: number): string | undefined {
    return this.baseMenuService.getDefaultImage(false, this.brand, size);
  }

  enlargeImage(item: Item): void {
    this.trackAction('enlarge_image');
    const itemUrl = this.getItemUrl();
    if (!itemUrl && !this.hasImage(item)) return;
    this.dialogService.openComponent(
      EnlargeItemImageDialogComponent,
      { item, itemUrl },
      { ...EnlargeItemImageDialogComponent.options, ariaLabel: this.getLangValue(item, 'name') },
    );
  }

  /** Starts with the input's item, or with the line that is edited. False when the input lacks either. */
  protected initData(): boolean {
    const item = workingCopyOf(this.state.input.mainItem);
    appendParentGroup(item);
    if (!this.choices.start(item)) return false;
    this.quantity.start();
    this.choices.chooseForGuest();
    return true;
  }

  /** Reports a step of the guest in this dialog. */
  protected trackAction(action: string): void {
    this.analyticsService.trackItemDialogAction(action, this.state.mainItem);
  }

  /** Closes this dialog as soon as it is the top one: another may be opening above it. */
  protected closeItself(): void {
    const isOnTop = () =>
      !this.router.currentNavigation() && this.routingService.getAuxProfile().id === this.auxId;
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        observeOn(asapScheduler),
        startWith(null),
        filter(isOnTop),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.routingService.navigateCloseModal());
  }
}
