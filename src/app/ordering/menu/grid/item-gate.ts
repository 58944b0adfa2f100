import { inject } from '@angular/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { ExclusiveItemService } from '../../../engine/menu/exclusive-item.service';
import { sameId } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { OrderItem } from '../../../model/order/order-item';
import type { Store } from '../../../model/store/store';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { Verification } from '../actions/verification';

/** Who may order an item: members only, or whoever answers its questions, such as for the age. */
export class ItemGate {
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly memberContext = inject(MemberContext);
  private readonly orderContext = inject(OrderContext);
  private readonly exclusiveItemService = inject(ExclusiveItemService);
  readonly verification = new Verification();

  /** For a members-only item, leads to the brand's app or to the sign-in. Answers whether it did. */
  turnsAwayNonMember(item: Item): boolean {
    try {
      if (!this.exclusiveItemService.existInExclusive(item.id)) return false;
      if (!this.exclusiveItemService.isInApp()) this.dialogService.showDownloadAppDialog();
      else if (this.memberContext.isGuest()) this.routingService.goLogin();
      else return false;
      return true;
    } catch (error) {
      console.error('Error in itemClicked:', error);
      return false;
    }
  }

  /** Runs `add` at once when nothing is left to ask, else when the guest has confirmed it all. */
  async admit(cat: Category, item: Item, add: () => void): Promise<void> {
    if (this.isOpen(cat, item) || (await this.verification.viewWarning({ cat, item }))) add();
  }

  /**
   * Asks what is open for the lines of an earlier order, also for those from further stalls of the food
   * court. False at the first refusal.
   */
  async admitsLines(lines: OrderItem[], stalls: Store[] = []): Promise<boolean> {
    for (const { categoryId, storeId } of lines) {
      const stall = stalls.find(({ id }) => sameId(id, storeId));
      const categories = stall ? stall.menu?.categories : this.orderContext.availableCategories;
      const cat = categories?.find(({ id }) => sameId(id, categoryId));
      if (cat && !this.isOpen(cat) && !(await this.verification.viewWarning({ cat }))) return false;
    }
    return true;
  }

  private isOpen(cat: Category, item?: Item): boolean {
    return this.orderContext.isVerified(cat) || !this.verification.canAsk({ cat, item });
  }
}
