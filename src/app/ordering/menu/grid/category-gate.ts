import { inject } from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { sameId } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { OrderItem } from '../../../model/order/order-item';
import { Verification } from '../actions/verification';

/** Lets no item into the order past the questions of its category, such as the guest's age. */
export class CategoryGate {
  private readonly orderContext = inject(OrderContext);
  readonly verification = new Verification();

  /** Runs `add` at once when nothing is left to ask, else when the guest has confirmed it all. */
  async admit(cat: Category, item: Item, add: () => void): Promise<void> {
    if (this.isOpen(cat, item) || (await this.verification.viewWarning({ cat, item }))) add();
  }

  /** Asks what is open for the lines of an earlier order. False at the first refusal. */
  async admitsLines(lines: OrderItem[]): Promise<boolean> {
    for (const { categoryId } of lines) {
      const cat = this.orderContext.availableCategories?.find(({ id }) => sameId(id, categoryId));
      if (cat && !this.isOpen(cat) && !(await this.verification.viewWarning({ cat }))) return false;
    }
    return true;
  }

  private isOpen(cat: Category, item?: Item): boolean {
    return this.orderContext.isVerified(cat) || !this.verification.canAsk({ cat, item });
  }
}
