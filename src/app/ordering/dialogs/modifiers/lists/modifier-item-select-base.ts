import { Directive, EventEmitter, inject, Input, type OnInit, Output } from '@angular/core';
import type { ModifierBuilder } from '../../../../model/builders/modifier-builder';
import type { Id } from '../../../../model/id';
import type { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import { MethodPipe } from '../../../../util/caching/method-pipe';
import { OrderPageBase } from '../../../base/order-page-base';
import { ModifierService } from '../rules/modifier.service';
import { hiddenPartnerIds } from './absent-pairs';

/**
 * What the views of one modifier group share. They change nothing themselves: the host applies
 * each tap to its builder, and the view is drawn from that.
 */
@Directive()
export abstract class ModifierItemSelectBase extends OrderPageBase implements OnInit {
  private readonly modifierService = inject(ModifierService);

  /** The entry of the line that gets the modifiers. */
  @Input({ required: true }) item!: Item;
  @Input({ required: true }) mgroup!: ItemGroup;
  /** Absent while a menu is only looked at. */
  @Input() mdBuilder?: ModifierBuilder;

  /** A tap that passed the rules. */
  @Output() readonly itemClicked = new EventEmitter<Item>();
  @Output() readonly minusClicked = new EventEmitter<Item>();

  /** The titles of the sub-lists; the last sub-list may have none. */
  protected titles: string[] = [];
  protected subLists: Item[][] = [];
  /** The halves of pairs that their partner stands for. */
  private hiddenIds: Id[] = [];

  ngOnInit(): void {
    const { keyValArr, classifyItemMap } = this.modifierService.proccessClassifyData(this.mgroup);
    this.titles = keyValArr;
    this.subLists = classifyItemMap;
    this.hiddenIds = hiddenPartnerIds(this.mgroup.items);
  }

  /** A full group refuses taps only if it counts units: elsewhere a tap may move the choice. */
  protected choose(mitem: Item): void {
    if (!this.isTakenOff(mitem) && this.cartService.isSoldout(mitem)) return;
    const isNew = !this.getQuantity(mitem);
    if (this.mgroup.repeat && (this.isFull() || (isNew && this.isChoiceLimitReached()))) return;
    this.itemClicked.emit(mitem);
  }

  /** The minus leaves with the last extra unit, and must not take the focus along. */
  protected takeOne(mitem: Item, button: HTMLElement): void {
    this.minusClicked.emit(mitem);
    if (!this.isLowerable(mitem)) button.focus();
  }

  /** Whether the modifier has a minus button now. */
  protected abstract isLowerable(mitem: Item): boolean;

  protected isSelected(mitem: Item): boolean {
    const { mdBuilder, item, mgroup } = this;
    return !!mdBuilder && this.modifierService.isSelected(mdBuilder, item, mgroup, mitem);
  }

  /** Included units count too. */
  protected getQuantity(mitem: Item): number {
    return this.mdBuilder?.getQuantity(this.item, this.mgroup, mitem) ?? (mitem.baseQty || 0);
  }

  /** Whether the modifier looks disabled. What a tap does is decided by `choose` alone. */
  @MethodPipe()
  protected isDisableMitem(mitem: Item): boolean {
    if (this.cartService.isSoldout(mitem)) return true;
    if (this.isSelected(mitem)) return false;
    return this.isFull() || (this.mgroup.repeat && this.isChoiceLimitReached());
  }

  /** Whether a tap takes the modifier off again, which needs no stock. */
  protected isTakenOff(mitem: Item): boolean {
    return !this.isCounted(mitem) && this.isSelected(mitem);
  }

  /** Whether the modifier can be chosen by itself. */
  protected isListed({ id }: Item): boolean {
    return !this.hiddenIds.includes(id);
  }

  /** Whether the modifier has a plus and a minus, rather than being on or off. */
  protected isCounted(mitem: Item): boolean {
    return mitem.baseQty > 0 || this.mgroup.repeat;
  }

  /** Whether the group holds as many different modifiers as it allows, with or without the included. */
  private isChoiceLimitReached(): boolean {
    const { choiceLimit, items } = this.mgroup;
    const held = items.filter((mitem) => this.getQuantity(mitem));
    const added = held.filter(({ baseQty }) => !baseQty);
    return !!choiceLimit && [held.length, added.length].includes(choiceLimit);
  }

  /** Hidden and included modifiers take room too. */
  private isFull(): boolean {
    const { items, max } = this.mgroup;
    return items.reduce((sum, mitem) => sum + this.getQuantity(mitem), 0) === max;
  }
}
