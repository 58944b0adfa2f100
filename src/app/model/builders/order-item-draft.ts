import { cloneDeep } from '../../util/clone-deep';
import type { Item } from '../menu/item';
import type { ItemGroup } from '../menu/item-group';
import type { OrderItem } from '../order/order-item';
import { cloneIG, cloneItem } from './copies';
import { OrderItemBuilder } from './order-item-builder';

/** A builder whose choices can be copied, and changed without going through the taps of a guest. */
export class OrderItemDraft extends OrderItemBuilder {
  /** A draft with the same choices, to be changed on its own. */
  clone(): OrderItemDraft {
    const twin = new OrderItemDraft(this.store);
    twin.setCategory(this.category);
    this.copyTo(twin);
    return twin;
  }

  /** Gives the target copies of the choices, in place of its own. */
  copyTo(target: OrderItemBuilder): void {
    target.groups = cloneDeep(this.groups);
    target.qmap = cloneDeep(this.qmap);
    target.wmap = cloneDeep(this.wmap);
    target.orderItemBuilderChange();
  }

  /** Takes a group out, with all that was chosen in it. */
  deleteItem(index: number): void {
    this.groups[index] = this.qmap[index] = this.wmap[index] = null;
    this.orderItemBuilderChange();
  }

  /**
   * Gives the group's first item one unit of a modifier, in place of what it has from that modifier
   * group. A group that is new to it goes to `position`, or to the end of a shorter list: an order
   * record has no room for gaps.
   */
  setModItem(
    index: number,
    modifierGroup: ItemGroup | null | undefined,
    modifier: Item,
    position: number,
  ): void {
    const owner = this.findItems(index).at(0);
    if (!modifierGroup || !owner) return;
    const chosen = cloneIG(modifierGroup);
    chosen.items = [Object.assign(cloneItem(modifier), { quantity: 1 })];

    const groups = (owner.mgroups ??= []);
    const held = groups.findIndex(({ id }) => id === chosen.id);
    if (held < 0) groups.splice(position, 0, chosen);
    else groups[held] = chosen;
    this.orderItemBuilderChange();
  }

  /** Takes over a line's set choices, but not its main item. `steps` are the groups of the set. */
  transferSubitems(line: OrderItem, steps: readonly ItemGroup[]): void {
    this.transferAllItems({ groups: line.groups.slice(1) }, steps);
  }

  /** Takes over the line's groups, without their items. */
  updateByOi(line: OrderItem): void {
    this.groups = line.groups.map((group) => cloneIG(group));
    this.orderItemBuilderChange();
  }
}
