import { ChangeDetectorRef, Directive, inject } from '@angular/core';
import { MethodPipe } from '../../../util/caching/method-pipe';
import type { OrderItemBuilder } from '../../../model/builders/order-item-builder';
import { CartBase } from '../../../engine/cart/cart-base';
import { choicesOf } from '../../../engine/cart/group-choices';
import type { Id } from '../../../model/id';
import { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { OrderItem } from '../../../model/order/order-item';
import { ItemQuantityRulesBase } from './item-quantity-rules-base';
import { leavesNoChoice } from './set-groups';

/** The choices made in an item dialog, and whether they are complete. They live in its builder. */
@Directive()
export class SetChoicesBase extends ItemQuantityRulesBase {
  /** Its `itemMap` holds the items of the open dialog. */
  readonly baseCartService = inject(CartBase);
  protected readonly cd = inject(ChangeDetectorRef);

  /** Slot 0 holds the main item, the others the choices of the set. Find them by group id. */
  orderItemBuilder!: OrderItemBuilder;
  /** The groups of the set, in menu order. */
  groups: ItemGroup[] = [];
  /** The builder's slots after the latest change. */
  itemGroup: OrderItemBuilder['groups'] = [];
  /** The groups that need the guest. */
  displayGroups: ItemGroup[] = [];
  autoPickupGroups: ItemGroup[] = [];
  nonAutoPickupGroups: ItemGroup[] = [];
  /** Whether groups that leave no choice are filled without asking. */
  isAutoPickup = this.settingManager.get('menu.autoPickup', false);
  isAutoPickupHasModifier = false;

  /** The line whose choices the builder starts from. */
  protected get resumedLine(): OrderItem | null | undefined {
    return this.editOi;
  }

  // Choosing

  /** A tap on a choice. */
  mgitemClick(group: ItemGroup, item: Item): void {
    const cart = this.baseCartService;
    if (!cart.isSoldout(item) && !cart.isPreparing(item)) this.addClicked(group, item);
  }

  addClicked(group: ItemGroup, item: Item): void {
    if (this.baseCartService.isSoldout(item)) return;
    this.trackAction('add');
    this.baseCartService.add(this.orderItemBuilder, item, group);
    this.itemGroup = this.orderItemBuilder.groups;
  }

  minusClicked(group: ItemGroup, item: Item): void {
    if (!this.checkCanMinus(item, group)) return;
    this.trackAction('minus');
    this.baseCartService.discard(this.orderItemBuilder, item, group);
  }

  /** The only item of a group stays at its own minimum. One with variations is not the only one. */
  checkCanMinus(item: Item, group: ItemGroup): boolean {
    return choicesOf(group).length !== 1 || this.getQuantity(group, item) > (item.min ?? Infinity);
  }

  /** The guest takes nothing from the group. */
  clickedNoNeed(group: ItemGroup, _position?: number): void {
    const builder = this.orderItemBuilder;
    this.decline(group, builder.getItemGroupIndex_hasSelected(group));
    this.cd.markForCheck();
  }

  /** What the edited line left empty counts as declined. */
  initNoNeedBtn(): void {
    if (!this.editOi) return;
    const filled = new Set(this.editOi.groups.slice(1).map(({ id }) => id));
    for (const group of this.groups.filter(({ id }) => !filled.has(id))) {
      this.decline(group, this.orderItemBuilder.getItemGroupIndex_allGroups(group));
    }
  }

  /** The chosen units of the item in the group. */
  getQuantity(group: ItemGroup, item: Item): number {
    return this.baseCartService.getQuantity(this.orderItemBuilder, item, group);
  }

  /** Whether the group is full, or declined. */
  isMaxCountItemInGroupReached(group: ItemGroup): boolean {
    const builder = this.orderItemBuilder;
    return (
      !!group.max &&
      (builder.noNeedConfirm[group.id] || builder.getItemGroupItemsQuantity(group) === group.max)
    );
  }

  // Choices that are made for the guest

  @MethodPipe()
  isAutopickupGroup(group: ItemGroup): boolean {
    return this.isAutoPickup && leavesNoChoice(group);
  }

  isInAutoPickupGroup(group: ItemGroup): boolean {
    return this.autoPickupGroups.some(({ id }) => id === group.id);
  }

  /** Fills the groups that leave no choice, and leaves the others in `displayGroups`. */
  handleAutoPickupItem(): void {
    this.displayGroups = this.mainItem.groups;
    if (!this.isAutoPickup) return;

    this.autoPickupGroups = this.groups.filter((group) => this.isAutopickupGroup(group));
    this.nonAutoPickupGroups = this.groups.filter((group) => !this.isAutopickupGroup(group));
    for (const group of this.resumedLine ? [] : this.autoPickupGroups) {
      const units = group.repeat ? Array<Item>(group.min).fill(group.items[0]) : group.items;
      for (const item of units) this.addClicked(group, item);
    }
    this.displayGroups = this.nonAutoPickupGroups;
    this.checkAutoPickupHasModifier();
  }

  checkAutoPickupHasModifier(): void {
    this.isAutoPickupHasModifier = this.autoPickupGroups.some((group) =>
      this.isCurrentGroupHasModifier(group),
    );
  }

  /** Chooses each group's default item, where the store asks for that. */
  handlePreSelectDefaultItem(): void {
    if (this.resumedLine || !this.settingManager.get('menu.preselectItem', false)) return;
    for (const group of this.groups) {
      const item = group.items.find(({ id }) => id === group.defaultId);
      if (!item) continue;
      const taps = (group.repeat ? group.min : 1) - this.getQuantity(group, item);
      for (let tap = 0; tap < taps; tap++) this.mgitemClick(group, item);
    }
  }

  // Completion

  /**
   * Every group of the set has its choices, and every choice its required modifiers. The list from
   * which the item came has limits of its own, which do not count here.
   */
  isCompleted(): boolean {
    return this.checkGroupRequired() < 0 && this.isCompletedModifierByAllModifierItem();
  }

  /** Everything chosen so far has its required modifiers. */
  @MethodPipe()
  isCompletedModifierByAllModifierItem(): boolean {
    return heldGroups(this.orderItemBuilder).every((group) =>
      this.isCompletedModifierByCurrentGroup(group),
    );
  }

  @MethodPipe()
  isCompletedModifierByCurrentGroup(group: ItemGroup): boolean {
    return this.baseCartService.isRequiredModifierSelect(this.orderItemBuilder, group);
  }

  @MethodPipe()
  isCompletedGroupMinMax(group: ItemGroup): boolean {
    return this.orderItemBuilder.isGroupCompleted(group);
  }

  isAllCompletedByCurrentGroup(group: ItemGroup): boolean {
    return this.isCompletedGroupMinMax(group) && this.isCompletedModifierByCurrentGroup(group);
  }

  isAllAutoPickupModifierCompleted(): boolean {
    return heldGroups(this.orderItemBuilder)
      .filter((group) => this.isInAutoPickupGroup(group))
      .every((group) => this.isCompletedModifierByCurrentGroup(group));
  }

  checkGroupRequired(): number {
    return this.getIndexUncompletedRequired(this.orderItemBuilder);
  }

  /** The position in `groups` of the first incomplete one; -1 when there is none. */
  getIndexUncompletedRequired(builder: OrderItemBuilder): number {
    return this.groups.findIndex((group) => !builder.isGroupCompleted(group));
  }

  // Modifiers and remarks

  /** Whether anything chosen has modifiers. */
  @MethodPipe()
  isShowBottomCustomizeBtn(builder: OrderItemBuilder): boolean {
    return heldGroups(builder).some((group) => this.isCurrentGroupHasModifier(group));
  }

  /** Whether an item chosen in the group has modifiers; also noted in `answers` under its id. */
  @MethodPipe()
  isCurrentGroupHasModifier(group: ItemGroup, answers?: Record<Id, boolean>): boolean {
    return this.baseCartService.isCurrentGroupHasModifier(this.orderItemBuilder, group, answers);
  }

  @MethodPipe()
  currentGroupHasItemRemarkSetting(group: ItemGroup): boolean {
    return choicesOf(group).some(Item.isSetMessageLimit);
  }

  /** Whether the menu's versions of these items, found in the map, have (required) modifiers. */
  hasModifier(items: Item[] | undefined, itemMap: Record<Id, Item>, requiredOnly = false): boolean {
    return this.baseCartService.hasModifier(items, itemMap, requiredOnly);
  }

  /** Whether these modifier groups have anything to show; with `requiredOnly`, to insist on. */
  @MethodPipe()
  hasModifierItemGroup(groups: ItemGroup[] | null | undefined, requiredOnly = false): boolean {
    return (
      !!groups?.some((group) => group.items?.some((option) => option.name)) &&
      (!requiredOnly || groups.some((group) => group.min > 0))
    );
  }

  /** "Cheese x 2"; nothing for a modifier that is off, or kept from the receipt. */
  getModifierItemDisplay({ name, quantity, marker }: Item): string | undefined {
    if (!quantity || marker === 'no-receipt') return undefined;
    return quantity > 1 ? `${name} x ${quantity}` : name;
  }

  private decline(group: ItemGroup, slot: number): void {
    const builder = this.orderItemBuilder;
    builder.noNeedConfirmButtonFlag = builder.noNeedConfirm[group.id] = true;
    if (slot > 0) builder.clearItems(slot);
    builder.build();
    builder.orderItemBuilderChange();
  }
}

function heldGroups(builder: OrderItemBuilder): ItemGroup[] {
  return builder.groups.filter((group) => !!group);
}
