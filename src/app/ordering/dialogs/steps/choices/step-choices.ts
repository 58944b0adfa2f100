import { inject, Injectable } from '@angular/core';
import { OrderContext } from '../../../../core/context/order/order-context';
import { CartBase } from '../../../../engine/cart/cart-base';
import { ITEM_DIALOGS } from '../../../../engine/cart/dialog-routes';
import { chooseItem, isAllMGroupInvisibleBySubItem } from '../../../../engine/cart/group-choices';
import type { ModifierBuilder } from '../../../../model/builders/modifier-builder';
import type { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import { cloneDeep } from '../../../../util/clone-deep';
import { injectOpenAbove } from '../../base/open-above';
import { ItemDialogState } from '../../kit/item-dialog-state';
import { type ChoiceTaker, SetChoices } from '../../kit/set-choices';
import { LineModifiers } from '../line-modifiers';

/** Takes the choices of a set's steps. Each remembers its step, and gets its modifiers along. */
@Injectable()
export class StepChoices implements ChoiceTaker {
  private readonly state = inject(ItemDialogState);
  private readonly choices = inject(SetChoices);
  private readonly modifiers = inject(LineModifiers);
  private readonly baseCartService = inject(CartBase);
  private readonly orderContext = inject(OrderContext);
  private readonly openAbove = injectOpenAbove();

  /** A tap of the guest, who is then asked for the modifiers that the choice requires. */
  tapped(group: ItemGroup, item: Item): void {
    const asks = !isAllMGroupInvisibleBySubItem(item) && item.mgroups?.some(({ min }) => min > 0);
    if (this.mgitemClick(group, item) && asks) this.showItemModifiers(group, item);
  }

  /** The number of the step travels with the order. */
  mgitemClick(group: ItemGroup, item: Item): boolean {
    const { mainItem, orderItemBuilder } = this.state;
    const step = orderItemBuilder.findIndexByGroups(mainItem.groups, group);
    return this.addClicked(group, Object.assign(cloneDeep(item), { step }));
  }

  /** Answers whether a unit was added: a second tap takes the choice out again. */
  addClicked(group: ItemGroup, item: Item): boolean {
    const { orderItemBuilder: builder } = this.state;
    if (!this.choices.isTakenOff(group, item) && this.baseCartService.isSoldout(item)) return false;
    if (!chooseItem(builder, item, group)) return false;
    const entry = builder.getGroupById(group.id)?.items.findLast(({ id }) => id === item.id);
    if (entry && isAllMGroupInvisibleBySubItem(item)) {
      this.modifiers.addPlaceholders(entry, item.mgroups ?? []);
    }
    return true;
  }

  showItemModifiers(group: ItemGroup, item: Item): void {
    const { orderItemBuilder, store } = this.state;
    const { orderContext } = this;
    const input = { store, group, item, orderItem: orderItemBuilder.build(), orderContext };
    this.openAbove<{ mdBuilder?: ModifierBuilder } | undefined>(
      ITEM_DIALOGS.itemModifiers,
      input,
      (result) => this.modifiers.updateMdBuilder(result?.mdBuilder),
    );
  }
}
