import { inject, Injectable } from '@angular/core';
import { SettingManager } from '../../../core/context/setting-manager';
import { CartBase } from '../../../engine/cart/cart-base';
import { chooseItem, choicesOf, discardItem } from '../../../engine/cart/group-choices';
import { OfferedItems } from '../../../engine/cart/offered-items';
import { MenuManager } from '../../../engine/menu/menu-manager';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { OrderItem } from '../../../model/order/order-item';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { MethodPipe } from '../../../util/caching/method-pipe';
import { ItemDialogState } from './item-dialog-state';
import { alignSlots, groupsOfSet, leavesNoChoice, startWeightsAtZero } from './set-groups';

/** Takes the choices of the guest, and those that are made for the guest. */
export type ChoiceTaker = Pick<SetChoices, 'mgitemClick' | 'addClicked'>;

/** The choices of an item's set, and whether they are complete. They live in the dialog's builder. */
@Injectable()
export class SetChoices {
  private readonly state = inject(ItemDialogState);
  private readonly baseCartService = inject(CartBase);
  private readonly offered = new OfferedItems();
  private readonly menuManager = inject(MenuManager);
  private readonly settingManager = inject(SettingManager);
  private readonly analyticsService = inject(AnalyticsService);

  /** The groups of the set, in menu order. */
  groups: ItemGroup[] = [];
  /** The groups that need the guest. */
  displayGroups: ItemGroup[] = [];
  /** The groups that leave no choice, where the store has them filled without asking. */
  autoPickupGroups: ItemGroup[] = [];

  // Start

  /**
   * Begins with this copy of an item, or resumes the edited line if it holds the item. False when
   * the dialog's input does not suffice.
   */
  start(item: Item, isOffered: (group: ItemGroup) => boolean = () => true): boolean {
    const { category, mainGroup } = this.placeOf(item);
    this.state.mainItem = item;
    this.state.category = category;
    // The builder takes its groups from the item, so it asks for just what the dialog shows.
    this.groups = item.groups = groupsOfSet(item, category, mainGroup).filter(
      (group) => this.menuManager.isAvailableByUserGroup(group) && isOffered(group),
    );
    startWeightsAtZero(this.groups);
    if (!this.createBuilder(mainGroup)) return false;
    this.splitGroups();
    return true;
  }

  /** For a new line: fills what leaves no choice, and chooses default items where the store asks. */
  chooseForGuest(taker: ChoiceTaker = this): void {
    if (this.resumedLine) return;
    for (const group of this.autoPickupGroups) {
      const units = group.repeat ? Array<Item>(group.min).fill(group.items[0]) : group.items;
      for (const item of units) taker.addClicked(group, item);
    }
    if (!this.settingManager.get('menu.preselectItem')) return;
    for (const group of this.groups) {
      const item = group.items.find(({ id }) => id === group.defaultId);
      if (!item) continue;
      const taps = (group.repeat ? group.min : 1) - this.getQuantity(group, item);
      for (let tap = 0; tap < taps; tap++) taker.mgitemClick(group, item);
    }
  }

  // Choosing

  /** A tap on a choice. */
  mgitemClick(group: ItemGroup, item: Item): void {
    if (this.isTakenOff(group, item) || !this.baseCartService.isPreparing(item)) {
      this.addClicked(group, item);
    }
  }

  addClicked(group: ItemGroup, item: Item): void {
    if (!this.isTakenOff(group, item) && this.baseCartService.isSoldout(item)) return;
    this.track('add');
    chooseItem(this.state.orderItemBuilder, item, group);
  }

  minusClicked(group: ItemGroup, item: Item): void {
    if (!this.checkCanMinus(item, group)) return;
    this.track('minus');
    discardItem(this.state.orderItemBuilder, item, group);
  }

  /** Whether a tap takes the item out again. That needs no stock. */
  isTakenOff(group: ItemGroup, item: Item): boolean {
    return !group.repeat && this.getQuantity(group, item) > 0;
  }

  /** The guest takes nothing from the group. */
  clickedNoNeed(group: ItemGroup): void {
    this.decline(group, this.state.orderItemBuilder.getItemGroupIndex_hasSelected(group));
  }

  /** The chosen units of the item in the group. */
  getQuantity(group: ItemGroup, item: Item): number {
    const { orderItemBuilder: builder } = this.state;
    return builder.getQuantityInGroup(builder.getItemGroupIndex_hasSelected(group), item.id);
  }

  // Completion

  /** Every group has its choices, and every choice its required modifiers. */
  isCompleted(): boolean {
    return this.checkGroupRequired() < 0 && this.isCompletedModifierByAllModifierItem();
  }

  /** The position in `groups` of the first group that lacks a choice; -1 when there is none. */
  checkGroupRequired(): number {
    return this.groups.findIndex((group) => !this.isCompletedGroupMinMax(group));
  }

  /** What has sold out since it was chosen has to go first. */
  @MethodPipe()
  isCompletedGroupMinMax(group: ItemGroup): boolean {
    const hasSoldOut = choicesOf(group).some(
      (item) => this.getQuantity(group, item) > 0 && this.baseCartService.isSoldout(item),
    );
    return !hasSoldOut && this.state.orderItemBuilder.isGroupCompleted(group);
  }

  /** Everything chosen so far has its required modifiers. */
  @MethodPipe()
  isCompletedModifierByAllModifierItem(): boolean {
    return this.heldGroups.every((group) => this.isCompletedModifierByCurrentGroup(group));
  }

  @MethodPipe()
  isCompletedModifierByCurrentGroup(group: ItemGroup): boolean {
    return this.offered.isRequiredModifierSelect(this.state.orderItemBuilder, group);
  }

  isAllCompletedByCurrentGroup(group: ItemGroup): boolean {
    return this.isCompletedGroupMinMax(group) && this.isCompletedModifierByCurrentGroup(group);
  }

  /** The same for what was chosen without asking the guest. */
  isAllAutoPickupModifierCompleted(): boolean {
    return this.autoPickupGroups.every((group) => this.isCompletedModifierByCurrentGroup(group));
  }

  // Modifiers

  /** Whether anything chosen has modifiers. */
  @MethodPipe()
  hasModifiers(): boolean {
    return this.heldGroups.some((group) => this.isCurrentGroupHasModifier(group));
  }

  /** Whether an item chosen in the group has modifiers. */
  @MethodPipe()
  isCurrentGroupHasModifier(group: ItemGroup): boolean {
    return this.offered.isCurrentGroupHasModifier(this.state.orderItemBuilder, group);
  }

  isAutoPickupHasModifier(): boolean {
    return this.autoPickupGroups.some((group) => this.isCurrentGroupHasModifier(group));
  }

  private get heldGroups(): ItemGroup[] {
    return this.state.orderItemBuilder.groups.filter((group) => !!group);
  }

  /** The line whose choices the builder starts from. Another variation than the line's starts afresh. */
  private get resumedLine(): OrderItem | undefined {
    const { editOi, mainItem } = this.state;
    return editOi && OrderItem.getMainItem(editOi)?.id === mainItem.id ? editOi : undefined;
  }

  /** Where the menu lists the item. An edited line comes without that. */
  private placeOf({ id }: Item): { category?: Category; mainGroup?: ItemGroup } {
    const { editOi, input, store } = this.state;
    const place = editOi && store?.menu?.rimap?.[id];
    return place
      ? { category: place.c, mainGroup: place.ig }
      : { category: input.category, mainGroup: input.mainItemGroup };
  }

  private createBuilder(mainGroup?: ItemGroup): boolean {
    const { resumedLine, state, offered } = this;
    const { category, mainItem, store } = state;
    if (!store || !category) return false;
    if (resumedLine) {
      state.orderItemBuilder = offered.createOrderItemBuilderByOrderItem(store, resumedLine);
      alignSlots(state.orderItemBuilder, this.groups);
      this.declineEmptyGroups(resumedLine);
    } else if (mainGroup) {
      const origin = [store, category, mainGroup, mainItem] as const;
      state.orderItemBuilder = offered.createOrderItemBuilderByMainItem(...origin);
    } else {
      return false;
    }
    offered.flatten(category, mainItem, store);
    return true;
  }

  private splitGroups(): void {
    const isAutoPickup = this.settingManager.get('menu.autoPickup');
    this.autoPickupGroups = this.groups.filter((group) => isAutoPickup && leavesNoChoice(group));
    this.displayGroups = this.groups.filter((group) => !this.autoPickupGroups.includes(group));
  }

  /** What the edited line left empty counts as declined. */
  private declineEmptyGroups(line: OrderItem): void {
    const filled = new Set(line.groups.slice(1).map(({ id }) => id));
    for (const group of this.groups.filter(({ id }) => !filled.has(id))) {
      this.decline(group, this.state.orderItemBuilder.getItemGroupIndex_allGroups(group));
    }
  }

  private decline(group: ItemGroup, slot: number): void {
    const builder = this.state.orderItemBuilder;
    builder.noNeedConfirm[group.id] = true;
    if (slot > 0) builder.clearItems(slot);
    builder.build();
    builder.orderItemBuilderChange();
  }

  /** The only item of a group stays at its own minimum. One with variations is not the only one. */
  private checkCanMinus(item: Item, group: ItemGroup): boolean {
    return choicesOf(group).length !== 1 || this.getQuantity(group, item) > (item.min ?? Infinity);
  }

  private track(action: string): void {
    this.analyticsService.trackItemDialogAction(action, this.state.mainItem);
  }
}
