import { inject, Injectable } from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { sameId } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { CategoryGroup } from '../../../model/menu/menu';

/** A menu may arrange its categories in groups. */
@Injectable({ providedIn: 'root' })
export class CategoryGroups {
  private readonly orderContext = inject(OrderContext);

  /** Whether the present menu does. */
  get areUsed(): boolean {
    return !!this.orderContext.cgroups?.length && !!this.orderContext.menu?.catGroup;
  }

  /** The group's categories in its order, with a gap for each that is not available now. */
  categoriesOf(group?: CategoryGroup | null): (Category | undefined)[] {
    const available = this.orderContext.availableCategories;
    return (
      group?.categoryIds?.map((id) => available?.find((category) => sameId(category.id, id))) ?? []
    );
  }
}
