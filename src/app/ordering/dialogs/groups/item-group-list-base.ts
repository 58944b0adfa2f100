import {
  type AfterContentChecked,
  ChangeDetectorRef,
  Directive,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import {
  choicesOf,
  countsByWeight,
  hasRequiredModifiers,
  isAllMGroupInvisibleBySubItem,
  isPlaceholder,
} from '../../../engine/cart/group-choices';
import { MenuService } from '../../../engine/loading/menu.service';
import type { OrderItemBuilder } from '../../../model/builders/order-item-builder';
import { Data } from '../../../model/data';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { MethodPipe } from '../../../util/caching/method-pipe';
import { OrderPageBase } from '../../base/order-page-base';
import { modifierMode, narrowModifiers } from './offered-choices';

/**
 * The base of the lists that show one group of a set. A list only reports taps: its host changes
 * `oibuilder` while the event is being emitted, and the list reads everything back from there.
 */
@Directive()
export abstract class ItemGroupListBase
  extends OrderPageBase
  implements OnInit, AfterContentChecked
{
  private readonly menuService = inject(MenuService);
  private readonly cd = inject(ChangeDetectorRef);
  protected readonly hideZeroPrice = this.settingManager.get('menu.hideZeroItemPrice');

  @Input({ required: true }) oibuilder!: OrderItemBuilder;
  @Input({ required: true }) group!: ItemGroup;

  @Output() readonly mgitemClick = new EventEmitter<Item>();
  @Output() readonly minusClicked = new EventEmitter<Item>();
  @Output() readonly clickedNoNeed = new EventEmitter<void>();
  /** The guest wants to see the modifiers of a choice. */
  @Output() readonly showItemModifiers = new EventEmitter<Item>();

  /** The group's items, each followed by its variations. */
  items: Item[] = [];

  constructor() {
    super();
    // The list draws itself after each content check; the usual pass would only repeat that.
    this.cd.detach();
  }

  /** A group without a minimum can simply be left empty. */
  protected get offersNoNeed(): boolean {
    return this.group.optional && this.group.min !== 0;
  }

  /** The guest has declined the group. */
  protected get noNeed(): boolean {
    return !!this.oibuilder.noNeedConfirm[this.group.id];
  }

  ngOnInit(): void {
    this.items = choicesOf(this.group);
  }

  ngAfterContentChecked(): void {
    this.cd.detectChanges();
  }

  /** Passes a tap on to the host, unless it would add more weight than the group takes. */
  _mgitemClick(item: Item): void {
    const adds = this.group.repeat || !this.getQuantity(item);
    if (!countsByWeight(this.group) || !adds || this.hasRoomFor(item)) this.mgitemClick.emit(item);
  }

  /** The minus button goes with the last unit, so the item's own button takes over the focus. */
  protected takeOne(item: Item, choice: HTMLElement): void {
    this.minusClicked.emit(item);
    if (!this.getQuantity(item)) choice.focus({ preventScroll: true });
  }

  /** The chosen units of the item. */
  @MethodPipe()
  protected getQuantity(item: Item): number {
    return this.oibuilder.getQuantityInGroup(this.slot, item.id);
  }

  @MethodPipe()
  protected isItemSelected(item: Item): boolean {
    return countsByWeight(this.group) && item.weighting
      ? this.getWeight(item) > 0
      : this.getQuantity(item) > 0;
  }

  /** Whether a tap takes the item out again, which needs no stock. */
  protected isTakenOff(item: Item): boolean {
    return !this.group.repeat && this.getQuantity(item) > 0;
  }

  /** Whether the group holds as many different choices as it allows. */
  protected isChoiceLimitReached(): boolean {
    const { choiceLimit } = this.group;
    return !!choiceLimit && this.oibuilder.getChoices(this.slot) === choiceLimit;
  }

  /** The chosen units of the group's own items, without variations and placeholders. */
  @MethodPipe()
  protected getCurrentQuantitiesAmount(): number {
    return this.group.items
      .filter((item) => !isPlaceholder(item))
      .reduce((sum, item) => sum + this.getQuantity(item), 0);
  }

  /** Whether the row is greyed because the group has no room for the item. Its tap still counts. */
  @MethodPipe()
  protected isItemCanNotBeSelected(item: Item): boolean {
    const { group } = this;
    if (this.isItemSelected(item)) return false;
    if (countsByWeight(group)) return !!item.weighting && !this.hasRoomFor(item);
    const isFull = this.getCurrentQuantitiesAmount() === (group.choiceLimit || group.max);
    return group.repeat && (this.isChoiceLimitReached() || isFull);
  }

  @MethodPipe()
  protected isMaxItemReached(item: Item): boolean {
    if (!countsByWeight(this.group)) {
      return this.isItemSelected(item) && this.getQuantity(item) === item.max;
    }
    const weight = this.getWeight(item);
    return weight > 0 && (weight >= (item.max || Infinity) || !this.hasRoomFor(item));
  }

  /** Whether the guest can set modifiers of the item. Narrows them to the mode, in place. */
  @MethodPipe()
  protected isCurrentItemHasModifier(item: Item): boolean {
    narrowModifiers(item, modifierMode(this.orderContext.mode, this.navParams.get('m')));
    return !!item.mgroups?.[0]?.items.length && !isAllMGroupInvisibleBySubItem(item);
  }

  /** Whether every chosen unit of the item has its modifiers. */
  @MethodPipe()
  protected isCompletedItemModifiers(item: Item): boolean {
    const entries = this.oibuilder.findItems(this.slot).filter(({ id }) => id === item.id);
    return entries.every((entry) => hasRequiredModifiers(entry, item));
  }

  /** The item's picture, else the brand's picture for items without one. */
  protected getItemImg(item: Item): string | undefined {
    const { brand } = this.oibuilder.store;
    const picture = Data.getImage(item, 'default', 200, false);
    return picture ?? this.menuService.getDefaultImage(false, brand, 500);
  }

  private get slot(): number {
    return this.oibuilder.getItemGroupIndex_hasSelected(this.group);
  }

  private getWeight(item: Item): number {
    return this.oibuilder.getTotalItemWeightInItemGroup(this.slot, item.id);
  }

  private hasRoomFor(item: Item): boolean {
    return this.oibuilder.isWeightValidForNextAdd(this.group, item, 1);
  }
}
