import { type AfterContentChecked, DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd } from '@angular/router';
import { asapScheduler, filter, observeOn, startWith, take } from 'rxjs';
import { DELAYS } from '../../../util/delays';
import { CacheMapService } from '../../../util/caching/cache-map.service';
import { MethodPipe } from '../../../util/caching/method-pipe';
import type { ModifierBuilder } from '../../../model/builders/modifier-builder';
import { ITEM_DIALOGS } from '../../../engine/cart/dialog-routes';
import { BaseMenuService } from '../../../engine/loading/base-menu.service';
import { copyGroups } from '../../../engine/menu/copy-records';
import { ExclusiveItemService } from '../../../engine/menu/exclusive-item.service';
import { MenuManager } from '../../../engine/menu/menu-manager';
import { Data } from '../../../model/data';
import type { Item } from '../../../model/menu/item';
import type { OrderItem } from '../../../model/order/order-item';
import type { Brand } from '../../../model/store/brand';
import type { ItemDialogInput } from '../../../engine/selection/item-dialog-input';
import { HistorySteps } from '../../../platform/navigation/history/history-steps';
import { EnlargeItemImageDialogComponent } from '../parts/enlarge-item-image-dialog.component';
import { EditStateService } from './edit-state.service';
import {
  addAsOneLine,
  addAsSeparateLines,
  type Addition,
  addPlainItem,
  findEqualLine,
  managerHolding,
  replaceLine,
} from './line-changes';
import { scrollToSection } from './scroll-to-section';
import { SetChoicesBase } from './set-choices-base';
import { alignSlots, appendParentGroup, startWeightsAtZero, workingCopyOf } from './set-groups';
import { tagColor, tagPicture } from './tag-looks';

/**
 * The base of the dialogs that configure an item. It turns the opener's input into a builder, and
 * the finished builder into lines of the order. Until then the order stays as it is.
 */
@Directive()
export class ItemDialogBase extends SetChoicesBase implements AfterContentChecked {
  readonly baseMenuService = inject(BaseMenuService);
  readonly menuManager = inject(MenuManager);
  readonly exclusiveItemService = inject(ExclusiveItemService);
  readonly currentEditDataService = inject(EditStateService);
  protected readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly auxId = this.routingService.getAuxProfile().id;

  /** Whether this dialog lies above another. */
  readonly showBack = (inject(HistorySteps).state.auxDepth ?? 0) > 1;

  input: ItemDialogInput = {};
  isUnlockItem = false;
  isRecommend = false;
  /** False when the opener insists on a choice. The header follows `canClose`. */
  showClose = true;
  memberExclusive = false;
  /** Kept by a dialog that shows modifiers itself. */
  modifierBuilder?: ModifierBuilder;

  /** A choice that cannot be completed is not insisted on: the guest would be locked in. */
  get canClose(): boolean {
    return this.showClose || this.isBlocked();
  }

  /** Whether the close button leaves the dialogs beneath open. */
  get closesOneLevel(): boolean {
    return this.isUnlockItem || !this.showClose;
  }

  ngAfterContentChecked(): void {
    this.cd.detectChanges();
  }

  // Start

  initData(): void {
    this.readInput();
    this.mainItem = workingCopyOf(this.input.mainItem);
    this.memberExclusive = this.exclusiveItemService.existInExclusive(this.mainItem.id);
    appendParentGroup(this.mainItem);
    this.buildMainItemGroups();
    this.groups = this.mainItem.groups;
    startWeightsAtZero(this.groups);
    if (!this.createBuilder()) return;

    this.totalQty = this.getStartingQty();
    this.handleAutoPickupItem();
    this.handlePreSelectDefaultItem();
  }

  processItemSelectionOpt(): void {
    this.itemSelectionOpt = this.input.opt;
    this.showClose = !this.input.opt?.mandatory;
  }

  /** A set is made of the item's own groups, else of the other groups of its category. */
  buildMainItemGroups(): void {
    let mainGroup = this.input.mainItemGroup;
    this.category = this.input.category;
    if (this.editOi) {
      const place = this.store?.menu?.rimap?.[this.mainItem.id];
      if (!place) return;
      this.category = place.c;
      mainGroup = place.ig;
    }
    if (!this.category?.groups) return;

    const candidates = this.mainItem.groups.length
      ? this.mainItem.groups
      : copyGroups(this.category.groups.filter(({ id }) => id !== mainGroup?.id));
    this.mainItem.groups = candidates.filter((group) =>
      this.menuManager.isAvailableByUserGroup(group),
    );
  }

  // Adding

  /** Leads to what is still missing; when nothing is, changes the order and answers. */
  addToCartClicked(): void {
    const incomplete = this.checkGroupRequired();
    if (incomplete >= 0 || !this.isCompletedModifierByAllModifierItem()) {
      this.trackAction('next');
      return incomplete >= 0 ? this.scrollTo(incomplete) : this.showModifier();
    }
    if (this.totalQty < 1) return this.showQtyAlert();

    const isSet = this.groups.length > 0;
    if (this.editOi && !isSet) this.modifierBuilder?.build();
    const line = this.orderItemBuilder.build();
    if (!line) return;

    if (this.editOi) replaceLine(this.addition, this.editOi, line, isSet && !this.isGroupCombo());
    else if (isSet) this.addSet(line);
    else this.addSingle(line);
    this.trackAction(this.editOi ? 'edit' : 'add_to_cart');
    this.answer(isSet ? line : undefined);
  }

  /** Whether equal sets share one line. */
  isGroupCombo(): boolean {
    return !this.itemSelectionOpt?.ignoreGroupCombo && this.baseCartService.isGroupCombo();
  }

  showNotCompletedAlert(): void {
    this.dialogService.showAlert('', this.t.instant('byod.dialogs.combo-dialog.select-error'));
  }

  showQtyAlert(): void {
    this.dialogService.showAlert('', 'QTY must greater than 0');
  }

  /** The line shares its entries with the builder, so what is chosen there stays here. */
  showModifier(): void {
    const input = { store: this.store, orderItem: this.orderItemBuilder.build(), edit: false };
    this.dialogService.openAux(ITEM_DIALOGS.modifiers, input, { autoClose: false }, () => {
      this.cd.markForCheck();
      this.routingService.navigateCloseModal();
    });
  }

  /** Leads the eye and the focus to the group at this position. */
  scrollTo(position: number): void {
    scrollToSection(this.host, position);
  }

  isPreviousIndexEqualstoCurrentIndex(a: number | string, b: number | string): boolean {
    return String(a) === String(b);
  }

  // Pictures and tags

  getDefaultImage(isCategory: boolean, brand?: Brand | null, size?: number): string | undefined {
    return this.baseMenuService.getDefaultImage(isCategory, brand, size);
  }

  getItemImg(item: Item): string | undefined {
    return Data.getImage(item, 'default', 200) ?? this.getDefaultImage(false, this.brand, 500);
  }

  /** The brand's picture for items that have none. */
  getItemUrl(): string | undefined {
    return this.getDefaultImage(false, this.brand);
  }

  enlargeImage(item: Item): void {
    this.analyticsService.trackItemDialogAction('enlarge_image', item);
    const itemUrl = this.getItemUrl();
    if (!itemUrl && !Data.getImage(item, 'default')) return;
    this.dialogService.openComponent(
      EnlargeItemImageDialogComponent,
      { item, itemUrl },
      { ...EnlargeItemImageDialogComponent.options, ariaLabel: this.getLangValue(item, 'name') },
    );
  }

  @MethodPipe(DELAYS.tagMemoLifetime)
  getTagBackGroundColor(tag: string): string {
    return tagColor(this.orderContext.menu, tag);
  }

  @MethodPipe(DELAYS.tagMemoLifetime)
  getTagImage(tag: string): string {
    return tagPicture(this.orderContext.menu, tag);
  }

  // For the dialogs

  /** Takes all of the input but the item. A line is edited in the order that holds it. */
  protected readInput(): void {
    const given = this.navParams.input as ItemDialogInput;
    const hasInput = Object.keys(given).length > 0;
    const input = (this.input = hasInput
      ? given
      : (this.currentEditDataService.currentEditItem ?? {}));
    CacheMapService.clearItemAndModifierMap();

    this.editOi = input.editOi ?? input.oi;
    this.isRecommend = !!input.isRecommend;
    this.processItemSelectionOpt();
    this.isUnlockItem = !!('isUnlockItem' in input
      ? input.isUnlockItem
      : input.opt?.unlockItemMode);

    const cart = this.cartService;
    this.currentOrderManager = this.editOi
      ? managerHolding(cart, this.editOi)
      : (this.isUnlockItem && cart.unlockCatOrderManager) || cart.orderManager;
    this.store = this.storeManager?.store;
  }

  /** Makes the builder for `mainItem` or the edited line. False when the input does not suffice. */
  protected createBuilder(): boolean {
    const { baseCartService: cart, store, category, mainItem, resumedLine } = this;
    const { mainItemGroup } = this.input;
    if (!store || !category) return false;

    if (resumedLine) {
      this.orderItemBuilder = cart.createOrderItemBuilderByOrderItem(store, resumedLine);
      alignSlots(this.orderItemBuilder, this.groups);
      this.initNoNeedBtn();
    } else if (mainItemGroup) {
      this.orderItemBuilder = cart.createOrderItemBuilderByMainItem(
        store,
        category,
        mainItemGroup,
        mainItem,
      );
    } else {
      return false;
    }
    cart.flatten(category, mainItem, store);
    this.itemGroup = this.orderItemBuilder.groups;
    return true;
  }

  /** An edited line keeps its units. */
  protected getStartingQty(): number {
    return this.editOi?.quantity ?? this.getDefaultItemQty(this.mainItem, this.isUnlockItem);
  }

  /** The units of the panel, for the dialog's order. */
  protected get addition(): Addition {
    return {
      manager: this.currentOrderManager,
      units: this.totalQty,
      recommended: this.isRecommend,
    };
  }

  /** Tells the opener that the item is in the order. */
  protected answer(line?: OrderItem): void {
    this.dialogService.submitAuxDialog({});
    const opt = this.itemSelectionOpt;
    opt?.callbackAfterAddToCart?.(this.mainItem, line, opt);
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

  /** Whether the stock, a limit or want of points keeps the guest from adding, whatever they choose. */
  @MethodPipe()
  protected isBlocked(): boolean {
    if (!this.mainItem) {
      return (this.input.variationsItems ?? []).every((item) => !this.canBeCompleted(item));
    }
    return (
      !this.orderItemBuilder ||
      this.totalQty < 1 ||
      !this.canBeCompleted(this.mainItem) ||
      !this.isInStock(this.totalQty) ||
      !this.isWithinLimits(this.mainItem, this.totalQty) ||
      this.lacksPoints()
    );
  }

  /** Whether every group of the set has enough on offer now. */
  protected canCompleteSet(item: Item): boolean {
    const { store, orderManager: orders, baseCartService: cart } = this;
    if (!store) return false;
    const now = cart.convertNowDateToStoreTimeZone(store.timezone).getTime();
    const when = [orders.isTakeout(), now, orders.mode] as const;
    return this.menuManager.isAvailableCombo(store, this.category, item, ...when);
  }

  private canBeCompleted(item: Item): boolean {
    return !this.baseCartService.isSoldout(item) && this.canCompleteSet(item);
  }

  private lacksPoints(): boolean {
    const { editOi, mainItem, orderItemBuilder, storeManager, totalQty } = this;
    const paid = editOi ? editOi.points * editOi.quantity : 0;
    const points = (orderItemBuilder.orderItem ?? mainItem).points * totalQty - paid;
    return points > 0 && !storeManager?.isUsablePointsEnough({ points });
  }

  private addSet(line: OrderItem): void {
    if (!this.isGroupCombo() || this.isUnlockItem) addAsSeparateLines(this.addition, line, true);
    else addAsOneLine(this.addition, line, findEqualLine(this.currentOrderManager, line));
  }

  private addSingle(line: OrderItem): void {
    const { category, mainItemGroup } = this.input;
    if (category && mainItemGroup && !this.mainItem.mgroups?.length) {
      addPlainItem(this.addition, category, mainItemGroup, this.mainItem);
    } else {
      addAsSeparateLines(this.addition, line, false);
    }
  }
}
