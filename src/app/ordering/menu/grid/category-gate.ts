import { inject } from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';
import type { Category } from '../../../engine/models/menu/category';
import type { Item } from '../../../engine/models/menu/item';
import { Verification } from '../actions/verification';

/** Lets no item into the order past the questions of its category, such as the guest's age. */
export class CategoryGate {
  private readonly orderContext = inject(OrderContext);
  readonly verification = new Verification();

  /** Runs `add` at once when nothing is left to ask, else when the guest has confirmed it all. */
  async admit(cat: Category, item: Item, add: () => void): Promise<void> {
    const isOpen = this.orderContext.isVerified(cat) || !this.verification.canAsk({ cat, item });
    if (isOpen || (await this.verification.viewWarning({ cat, item }))) add();
  }
}
