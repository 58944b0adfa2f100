import { Directive, EventEmitter, inject, Input, type OnInit, Output } from '@angular/core';
import { DELAYS } from '../../../../util/delays';
import { MethodPipe } from '../../../../util/caching/method-pipe';
import type { ModifierBuilder } from '../../../../model/builders/modifier-builder';
import type { Id } from '../../../../model/id';
import type { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import { ModifierService } from '../../../menu/rules/modifier.service';
import { OrderPageBase } from '../../base/order-page-base';
import { hiddenPartnerIds } from './absent-pairs';

/**
 * What the views of one modifier group share. They change nothing themselves: the host applies
 * each tap to its builder, and the view is drawn from that.
 */
@Directive()
export abstract class ModifierItemSelectBase extends OrderPageBase implements OnInit {
  readonly modifierService = inject(ModifierService);

  /** The host edits a line of the order. The view starts alike either way: from the builder. */
  @Input() isEdit = false;
  /** The entry of the line that gets the modifiers. */
  @Input({ required: true }) item!: Item;
  @Input({ required: true }) mgroup!: ItemGroup;
  /** Absent while a menu is only looked at. */
  @Input() mdBuilder?: ModifierBuilder;

  /** A tap that passed the rules. */
  @Output() readonly itemClicked = new EventEmitter<Item>();
  @Output() readonly minusClicked = new EventEmitter<Item>();
  /** Accepted so that hosts can bind these views like the lists of a set. Never raised. */
  @Output() readonly mgitemClick = new EventEmitter<Item>();

  /** How many different modifiers the taps here have started. The limit is the group's. */
  choiceLimit = 0;
  /** The halves of pairs that their partner's row stands for. */
  absentIdArr: Id[] = [];
  /** The titles of the sub-lists; the last sub-list may have none. */
  keyValArr: string[] = [];
  classifyItemMap: Item[][] = [];

  ngOnInit(): void {
    this.initData();
  }

  initData(): void {
    this.initClassifyData();
    this.initAbSentIdArr();
  }

  initAbSentIdArr(): void {
    this.absentIdArr = hiddenPartnerIds(this.mgroup.items);
  }

  initClassifyData(): void {
    const { keyValArr, classifyItemMap } = this.modifierService.proccessClassifyData(this.mgroup);
    this.keyValArr = keyValArr;
    this.classifyItemMap = classifyItemMap;
  }

  /** A full group refuses taps only if it counts units: elsewhere a tap may move the choice. */
  _itemClicked(mitem: Item): void {
    const isNew = this.getMitemQuanlity(mitem) === 0;
    if (this.isSoldout(mitem)) return;
    if (this.mgroup.repeat && (this.isFull() || (isNew && this.isChoiceLimitReached()))) return;
    if (isNew) this.choiceLimit++;
    this.itemClicked.emit(mitem);
  }

  _minusClicked(mitem: Item): void {
    if (this.getMitemQuanlity(mitem) === 1) this.choiceLimit--;
    this.minusClicked.emit(mitem);
  }

  isSelected(mitem: Item): boolean {
    const { mdBuilder, item, mgroup } = this;
    return !!mdBuilder && this.modifierService.isSelected(mdBuilder, item, mgroup, mitem);
  }

  isSoldout(mitem: Item): boolean {
    return this.cartService.isSoldout(mitem);
  }

  /** Whether the group holds as many different modifiers as it allows. */
  isChoiceLimitReached(): boolean {
    const { choiceLimit: limit, items } = this.mgroup;
    if (!limit) return false;
    const held = items.filter((mitem) => this.getMitemQuanlity(mitem) > 0);
    return this.choiceLimit === limit || held.length === limit;
  }

  /** The units of the whole group, included and hidden ones too. */
  getCurrentQuantityAmount(): number {
    return this.classifyItemMap.flat().reduce((sum, one) => sum + this.getMitemQuanlity(one), 0);
  }

  getMitemQuanlity(mitem: Item): number {
    return this.mdBuilder?.getQuantity(this.item, this.mgroup, mitem) ?? (mitem.baseQty || 0);
  }

  /** By the server's time. Only a modifier with both bounds can be off schedule. */
  @MethodPipe(DELAYS.scheduleMemoLifetime)
  isMitemOnSchedule({ start, end }: Item): boolean {
    if (!start || !end) return true;
    const now = this.timeService.getTime();
    return start < now && now < end;
  }

  /** Whether the modifier looks disabled. What a tap does is decided by `_itemClicked` alone. */
  @MethodPipe()
  isDisableMitem(mitem: Item): boolean {
    if (this.isSoldout(mitem)) return true;
    if (this.isSelected(mitem)) return false;
    return this.isFull() || (this.mgroup.repeat && this.isChoiceLimitReached());
  }

  /** The chosen modifiers of one sub-list. */
  getHaveSelectItem(index = 0): Item[] {
    return this.classifyItemMap[index]?.filter((mitem) => this.isSelected(mitem)) ?? [];
  }

  /** Whether the modifier has a plus and a minus, rather than being on or off. */
  protected isCounted(mitem: Item): boolean {
    return mitem.baseQty > 0 || this.mgroup.repeat;
  }

  protected isListed(mitem: Item): boolean {
    return !this.absentIdArr.includes(mitem.id);
  }

  private isFull(): boolean {
    return this.getCurrentQuantityAmount() === this.mgroup.max;
  }
}
