import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { cloneDeep } from '../../../util/clone-deep';
import { MethodPipe } from '../../../util/caching/method-pipe';
import { ModifierBuilder } from '../../../model/builders/modifier-builder';
import { ITEM_DIALOGS } from '../../../engine/cart/dialog-routes';
import { shallowCopy } from '../../../engine/menu/copy-records';
import { InventoryService } from '../../../engine/menu/inventory.service';
import { Data } from '../../../model/data';
import type { Id } from '../../../model/id';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { OrderItem } from '../../../model/order/order-item';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { startWeightsAtZero, workingCopyOf } from '../base/set-groups';
import { hasOfferedItem } from '../groups/offered-choices';
import { RequestButtonComponent } from '../groups/parts/request-button.component';
import { MainItemModifiersComponent } from '../modifiers/main-item-modifiers.component';
import { AddRowComponent } from '../parts/add-row.component';
import { DialogFrameComponent } from '../parts/dialog-frame.component';
import { afterFirstFrame } from '../../../util/page/later-frames';
import { MemberExclusiveTagComponent } from '../parts/member-exclusive-tag.component';
import { PictureRowComponent } from '../parts/picture-row.component';
import { QuantityStepperComponent } from '../parts/quantity-stepper.component';
import { ChoicesStepComponent } from './choices-step.component';
import { SetStepsBase } from './set-steps-base';
import { StepMarksComponent } from './step-marks.component';

/** An item configured step by step: its variation, its modifier groups, then the groups of its set. */
@Component({
  selector: 'app-multi-steps-page-item-dialog',
  imports: [
    AddRowComponent,
    ChoicesStepComponent,
    DialogFrameComponent,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    MainItemModifiersComponent,
    MemberExclusiveTagComponent,
    PictureRowComponent,
    PriceDisplayPipe,
    QuantityStepperComponent,
    RequestButtonComponent,
    StepMarksComponent,
    TranslatePipe,
  ],
  templateUrl: './multi-steps-page-item-dialog.component.html',
  styleUrl: './multi-steps-page-item-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MultiStepsPageItemDialogComponent extends SetStepsBase implements OnInit {
  readonly inventoryService = inject(InventoryService);

  readonly comboStepShowsGrid3 = this.settingManager.get('comboStepShowsGrid3', false);
  /** Hands the lists each new modifier builder. */
  readonly $GroupItemModifierFinished = new Subject<ModifierBuilder>();

  /** The item that was tapped. */
  baseItem?: Item;
  variationsItems: Item[] = [];
  /** While set, choices are being made for the guest, and open no modifiers. */
  first = true;
  soldoutCacheMap: Record<Id, boolean> = {};
  /** The hidden step beside the first is built only once the dialog is on screen. */
  protected hasAppeared = false;

  constructor() {
    super();
    afterFirstFrame(() => (this.hasAppeared = true));
  }

  get currentOi(): OrderItem | null {
    return this.orderItemBuilder?.build() ?? null;
  }

  protected get basePicture(): string | undefined {
    return (
      Data.getImage(this.baseItem, 'default', 360, true) ??
      this.getDefaultImage(false, this.brand, 500)
    );
  }

  /** An edited line that gets another variation starts afresh. */
  protected override get resumedLine(): OrderItem | null | undefined {
    const { editOi } = this;
    return editOi && OrderItem.getMainItem(editOi)?.id === this.mainItem.id ? editOi : null;
  }

  // Start

  override ngOnInit(): void {
    this.initData();
    this.inventoryService.invChange$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => (this.soldoutCacheMap = {}));
  }

  override initData(): void {
    this.readInput();
    this.category = this.input.category;
    this.baseItem = this.input.baseItem;
    this.variationsItems = this.input.variationsItems ?? [];
    if (this.variationsItems.length <= 1) this.startWith(this.baseItem);
  }

  /** Makes the builders and the steps for the main item. */
  initOrderBuilder(): void {
    if (!this.createBuilder()) return this.closeItself();
    this.mainItem_builder = this.orderItemBuilder.findItems(0)[0];
    this.totalQty = this.getStartingQty();
    this.renewModifierBuilder();

    this.first = true;
    this.handleAutoPickupItem();
    this.handlePreSelectDefaultItem();
    this.first = false;
    this.resetSteps();
  }

  /** Another variation drops all that was chosen for the former. */
  clickVariationsItem(item?: Item): void {
    if (item && item.id !== this.mainItem?.id) this.startWith(item);
  }

  // Stock

  /** The key of the item's answer in `soldoutCacheMap`. */
  getItemId_(item: Item): Id {
    const idTag = this.settingManager.get('useItemIdTag', '');
    const usesOwnId = idTag && item.tags?.some((tag) => tag.includes(idTag));
    return (usesOwnId ? item.id : item.backendId || item.id) ?? '';
  }

  /** Out of stock, or a set that cannot be completed now. */
  isSoldout(item: Item): boolean {
    return (this.soldoutCacheMap[this.getItemId_(item)] ??=
      this.inventoryManager.isSoldout(item) ||
      !this.canCompleteSet(Object.assign(shallowCopy(item), { groups: this.offeredGroups(item) })));
  }

  // Choosing

  /** The choice remembers its step, which travels with the order. */
  override mgitemClick(group: ItemGroup, item?: Item): void {
    if (!item) return;
    const step = this.orderItemBuilder.findIndexByGroups(this.mainItem.groups, group);
    this.addClicked(group, Object.assign(cloneDeep(item), { step }));
  }

  override addClicked(group: ItemGroup, item: Item): void {
    if (this.baseCartService.isSoldout(item)) return;
    this.baseCartService.add(this.orderItemBuilder, item, group, () =>
      this.settleModifiers(group, item),
    );
    this.itemGroup = this.orderItemBuilder.groups;
  }

  /** The latest entry of the item in the group. */
  getAddedSubItem(group: ItemGroup, item: Item): Item | undefined {
    const entries = this.orderItemBuilder.getGroupById(group.id)?.items;
    return entries?.filter(({ id }) => id === item.id).at(-1);
  }

  @MethodPipe()
  getGItemCount(group: ItemGroup): number {
    return this.cartService.getGItemCountCurrentGroup(this.orderItemBuilder, group);
  }

  // Modifiers

  autoAddModifierItem(subItem: Item, mgroup: ItemGroup, mitem: Item, addOnly = false): void {
    if (this.isSoldout(mitem)) return;
    const builder = this.renewModifierBuilder();
    this.modifierService.itemClicked(builder, subItem, mgroup, mitem, addOnly);
    this.updateMdBuilder(builder);
  }

  autoShowItemModifiers(group: ItemGroup, item: Item): void {
    const { store, orderItemBuilder: oibuilder, currentOi: orderItem, orderContext } = this;
    const input = { store, group, item, oibuilder, orderItem, orderContext, isEdit: !!this.editOi };
    const onAnswer = (result?: { mdBuilder?: ModifierBuilder }) => {
      this.updateMdBuilder(result?.mdBuilder);
      this.routingService.navigateCloseModal();
    };
    this.dialogService.openAux(ITEM_DIALOGS.itemModifiers, input, { autoClose: false }, onAnswer);
  }

  override modifierClicked(): void {
    this.trackAction('click_modifier');
    const input = { store: this.store, orderItem: this.currentOi, edit: false };
    this.dialogService.openAux(ITEM_DIALOGS.modifiers, input, { autoClose: false }, () => {
      this.renewModifierBuilder();
      this.routingService.navigateCloseModal();
    });
  }

  /** Writes a builder's choices into the line. One from a dialog above knows its own group only. */
  updateMdBuilder(builder = this.modifierBuilder): void {
    builder?.build();
    if (builder !== this.modifierBuilder) this.renewModifierBuilder();
    this.orderItemBuilder.build();
    this.orderItemBuilder.orderItemBuilderChange();
  }

  // The footer

  /** Goes one step on; on the last one, adds the item. */
  nextStepper(): void {
    if (!this.isCurrentStepCompleted()) return;
    const wasOnLastStep = this.stepper.isOnLastStep;
    this.stepper.next();
    if (this.isUnlockItem && !this.validWeighting(this.cartService.unlockItemsMaxAmount, true))
      return;

    this.updateMdBuilder();
    if (!wasOnLastStep) return;
    if (this.isCompleted()) this.addToCartClicked();
    else if (!this.isAllAutoPickupModifierCompleted()) this.modifierClicked();
  }

  /** Before a variation is chosen, the only step is the last. */
  isCanAddToCart(): boolean {
    return this.stepper.isOnLastStep && (!this.orderItemBuilder || this.isCompleted());
  }

  /** A coupon pays for one unit of the main item. */
  getTotal(): number {
    const covered = this.input.isCoupon ? this.getTotalMainItemVoucherPrice() : 0;
    return (this.currentOi?.total ?? 0) * this.totalQty - covered;
  }

  getTotalMainItemVoucherPrice(): number {
    return this.currentOi?.items[0]?.price ?? 0;
  }

  closeForUnlockMode(): void {
    this.routingService.navigateCloseModal();
  }

  private startWith(variation?: Item): void {
    this.mainItem = workingCopyOf(variation);
    this.memberExclusive = this.exclusiveItemService.existInExclusive(this.mainItem.id);
    this.buildMainItemGroups();
    // The builder takes its groups from the main item, so it asks for just what the steps show.
    this.groups = this.mainItem.groups = this.offeredGroups(this.mainItem);
    startWeightsAtZero(this.groups);
    this.initOrderBuilder();
  }

  private offeredGroups({ groups }: Item): ItemGroup[] {
    return groups.filter((group) =>
      hasOfferedItem(group, this.orderManager.mode, this.navParams.get('m')),
    );
  }

  /** A builder writes every entry's modifiers, so an old one would undo what was set after it. */
  private renewModifierBuilder(): ModifierBuilder {
    const { store } = this.orderItemBuilder;
    this.modifierBuilder = new ModifierBuilder(store, this.currentOi ?? undefined);
    this.$GroupItemModifierFinished.next(this.modifierBuilder);
    return this.modifierBuilder;
  }

  /** A new choice gets its placeholder modifiers unasked; for required ones the guest is asked. */
  private settleModifiers(group: ItemGroup, item: Item): void {
    if (this.cartService.isAllMGroupInvisibleBySubItem(item)) {
      const entry = this.getAddedSubItem(group, item);
      for (const mgroup of item.mgroups ?? []) {
        if (entry) this.autoAddModifierItem(entry, mgroup, mgroup.items[0]);
      }
    } else if (!this.first && this.cartService.isCurrentItemHasRequiredModifier(item)) {
      this.autoShowItemModifiers(group, item);
    }
  }
}
