import {
  type AfterContentChecked,
  ChangeDetectorRef,
  DestroyRef,
  Directive,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, type Observable } from 'rxjs';
import { cloneDeep } from '../../../util/clone-deep';
import { MethodPipe } from '../../../util/caching/method-pipe';
import { ModifierBuilder } from '../../../model/builders/modifier-builder';
import type { OrderItemBuilder } from '../../../model/builders/order-item-builder';
import { ITEM_DIALOGS } from '../../../engine/cart/dialog-routes';
import { choicesOf, countsByWeight, isPlaceholder } from '../../../engine/cart/group-choices';
import { MenuService } from '../../../engine/loading/menu.service';
import { Data } from '../../../model/data';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { Brand } from '../../../model/store/brand';
import { ModifierService } from '../../menu/rules/modifier.service';
import { OrderPageBase } from '../base/order-page-base';
import { modifierMode, narrowModifiers } from './offered-choices';

/**
 * The base of the lists that show one group of a set. A list only reports taps: its host changes
 * `oibuilder` while the event is being emitted, and the list reads everything back from there.
 */
@Directive()
export class ItemGroupListBase extends OrderPageBase implements OnInit, AfterContentChecked {
  readonly modifierService = inject(ModifierService);
  readonly menuService = inject(MenuService);
  protected readonly cd = inject(ChangeDetectorRef);
  protected readonly destroyRef = inject(DestroyRef);

  @Input() isEdit = false;
  @Input({ required: true }) oibuilder!: OrderItemBuilder;
  @Input({ required: true }) group!: ItemGroup;
  /** The guest has declined the group already. Read once, at the start. */
  @Input() isNoNeed = false;
  /** The set; needed only to open the modifiers of a choice. */
  @Input() mainItem?: Item;
  @Input() isUnlockItem = false;
  /** The host's new modifier builder, whenever it has set the modifiers of a choice itself. */
  @Input() $UpdateMdbuilderSubject?: Observable<ModifierBuilder | null | undefined>;

  @Output() readonly mgitemClick = new EventEmitter<Item>();
  @Output() readonly minusClicked = new EventEmitter<Item>();
  @Output() readonly clickedNoNeed = new EventEmitter<void>();
  @Output() readonly updateMdBuilder = new EventEmitter<ModifierBuilder>();

  /** How many entries of the group are chosen. The limit is the group's member of this name. */
  choiceLimit = 0;
  /** The group's items, each followed by its variations. */
  items: Item[] = [];
  parentItems: Item[] = [];
  noNeed = false;
  hideZeroPrice = false;
  /** Judges whether the modifiers of a choice are complete. */
  mdBuilder!: ModifierBuilder;
  currentOrderManager = this.orderManager;
  subGroupWithItem: Record<string, Item[]> = {};
  /** The names of the sub-groups, in the order first met. */
  subGroupKey: string[] = [];

  constructor() {
    super();
    // The list draws itself after each content check; the usual pass would only repeat that.
    this.cd.detach();
  }

  /** A group without a minimum can simply be left empty. */
  get offersNoNeed(): boolean {
    return this.group.optional && this.group.min !== 0;
  }

  ngOnInit(): void {
    const unlockManager = this.isUnlockItem ? this.cartService.unlockCatOrderManager : null;
    this.currentOrderManager = unlockManager ?? this.orderManager;
    this.initData();
    this.listenAddGroupItemFinishedAndThenAutoOpenModifierDialog();
  }

  ngAfterContentChecked(): void {
    this.cd.detectChanges();
  }

  initData(): void {
    this.noNeed = this.isNoNeed;
    this.initMdBuilder();
    this.initChoiceLimit();
    this.proccessData();
  }

  mergeVarationsItem(group: ItemGroup): Item[] {
    return choicesOf(group);
  }

  initMdBuilder(): void {
    const store = this.orderManager.getStoreFromActiveManager() ?? this.oibuilder.store;
    this.mdBuilder = new ModifierBuilder(store, this.oibuilder.build() ?? undefined);
  }

  initChoiceLimit(): void {
    this.choiceLimit = this.oibuilder.getChoices(this.slotOf(this.group));
  }

  proccessData(): void {
    this.items = this.mergeVarationsItem(this.group);
    this.parentItems = this.group.parentItems ?? [];
    this.hideZeroPrice = this.settingManager.get('menu.hideZeroItemPrice', false);
  }

  _mgitemClick(item: Item): void {
    if (this.reportTap(item)) this.initMdBuilder();
  }

  _minusClicked(item: Item): void {
    this.reportMinus(item);
    this.initMdBuilder();
  }

  _noNeedClick(_event?: Event): void {
    if (!this.noNeed) return;
    this.clickedNoNeed.emit();
    this.initChoiceLimit();
  }

  @MethodPipe()
  getQuanlity(group: ItemGroup, item: Item): number {
    return this.oibuilder.getQuantityInGroup(this.slotOf(group), item.id);
  }

  /** The chosen units of the group's own items, without variations and placeholders. */
  @MethodPipe()
  getCurrentQuantitiesAmount(): number {
    return this.group.items
      .filter((item) => !isPlaceholder(item))
      .reduce((sum, item) => sum + this.getQuanlity(this.group, item), 0);
  }

  isChoiceLimitReached(): boolean {
    return !!this.group.choiceLimit && this.choiceLimit === this.group.choiceLimit;
  }

  /** Whether the guest can set modifiers of the item. Narrows them to the mode, in place. */
  @MethodPipe()
  isCurrentItemHasModifier(item: Item): boolean {
    narrowModifiers(item, modifierMode(this.orderContext.mode, this.navParams.get('m')));
    return (
      !!item.mgroups?.[0]?.items.length && !this.cartService.isAllMGroupInvisibleBySubItem(item)
    );
  }

  isCompletedItemModifiersByItemId(item: Item): boolean {
    return this.isGroupCompleted_itemMgroups(item);
  }

  /** Whether every chosen unit of the item has its modifiers. */
  @MethodPipe()
  isGroupCompleted_itemMgroups({ id, mgroups }: Item): boolean {
    const entries = this.mdBuilder.items.filter((entry) => entry.id === id);
    return !!mgroups?.every((mgroup) =>
      entries.every((entry) =>
        this.modifierService.isMGroupCompleted(this.mdBuilder, entry, mgroup),
      ),
    );
  }

  showItemModifiers(item: Item): void {
    const { group, oibuilder, orderContext, isEdit } = this;
    const step = oibuilder.findIndexByGroups(this.mainItem?.groups ?? [], group);
    const input = {
      store: this.currentOrderManager.store,
      group,
      item: Object.assign(cloneDeep(item), { step }),
      oibuilder,
      orderItem: oibuilder.build(),
      orderContext,
      isEdit,
    };
    const onAnswer = (result?: { mdBuilder?: ModifierBuilder }) => {
      this.useMdBuilder(result?.mdBuilder ?? this.mdBuilder);
      this.updateMdBuilder.emit(this.mdBuilder);
      this.cd.detectChanges();
      this.routingService.navigateCloseModal();
    };
    this.dialogService.openAux(ITEM_DIALOGS.itemModifiers, input, { autoClose: false }, onAnswer);
  }

  getDefaultImage(isCategory: boolean, brand?: Brand | null, size?: number): string | undefined {
    return this.menuService.getDefaultImage(isCategory, brand, size);
  }

  /** The item's picture, else the brand's picture for items without one. */
  getItemImg(item: Item): string | undefined {
    return (
      Data.getImage(item, 'default', 200, false) ??
      this.getDefaultImage(false, this.currentOrderManager.store?.brand, 500)
    );
  }

  /** Moves the items that name a sub-group out of `items`, under that name. */
  mapSubGroupItem(): void {
    const { items } = this;
    this.subGroupKey = [...new Set(items.flatMap((item) => item.group || []))];
    this.subGroupWithItem = Object.fromEntries(
      this.subGroupKey.map((name) => [name, items.filter((item) => item.group === name)]),
    );
    this.items = items.filter((item) => !item.group);
  }

  listenAddGroupItemFinishedAndThenAutoOpenModifierDialog(): void {
    this.$UpdateMdbuilderSubject
      ?.pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe((builder) => this.useMdBuilder(builder));
  }

  /** The group's effective limit. */
  isChoiceLimitExist(group: ItemGroup): number {
    return group.choiceLimit || group.max;
  }

  getTotalItemWeightInItemGroup(group: ItemGroup, item: Item): number {
    return this.oibuilder.getTotalItemWeightInItemGroup(this.slotOf(group), item.id);
  }

  /** Whether the row is greyed because the group has no room for the item. Its tap still counts. */
  @MethodPipe()
  isItemCanNotBeSelected(item: Item): boolean {
    const { group } = this;
    if (this.isItemSelected(item)) return false;
    if (countsByWeight(group)) return !!item.weighting && !this.hasRoomFor(item);
    const isFull = this.getCurrentQuantitiesAmount() === this.isChoiceLimitExist(group);
    return group.repeat && (this.isChoiceLimitReached() || isFull);
  }

  @MethodPipe()
  isMaxItemReached(item: Item): boolean {
    if (!countsByWeight(this.group)) {
      return this.isItemSelected(item) && this.getQuanlity(this.group, item) === item.max;
    }
    const weight = this.getTotalItemWeightInItemGroup(this.group, item);
    return weight > 0 && (weight >= (item.max || Infinity) || !this.hasRoomFor(item));
  }

  @MethodPipe()
  isItemSelected(item: Item): boolean {
    return countsByWeight(this.group) && item.weighting
      ? this.getTotalItemWeightInItemGroup(this.group, item) > 0
      : this.getQuanlity(this.group, item) > 0;
  }

  /** The guest has chosen the radio button that declines the group. */
  protected decline(): void {
    this.noNeed = true;
    this._noNeedClick();
  }

  /** The minus button goes with the last unit, so the item's own button takes over the focus. */
  protected takeOne(item: Item, choice: HTMLElement): void {
    this._minusClicked(item);
    if (!this.getQuanlity(this.group, item)) choice.focus({ preventScroll: true });
  }

  /** Passes a tap on to the host, unless it would add more weight than the group takes. */
  protected reportTap(item: Item): boolean {
    const adds = this.group.repeat || !this.getQuanlity(this.group, item);
    if (countsByWeight(this.group) && adds && !this.hasRoomFor(item)) return false;
    this.noNeed = false;
    this.mgitemClick.emit(item);
    this.initChoiceLimit();
    return true;
  }

  protected reportMinus(item: Item): void {
    this.minusClicked.emit(item);
    this.initChoiceLimit();
  }

  private useMdBuilder(builder: ModifierBuilder): void {
    this.mdBuilder = builder;
    // The memoised answers were those of the former builder.
    builder.modifierChange();
  }

  private hasRoomFor(item: Item): boolean {
    return this.oibuilder.isWeightValidForNextAdd(this.group, item, 1);
  }

  private slotOf(group: ItemGroup): number {
    return this.oibuilder.getItemGroupIndex_hasSelected(group);
  }
}
