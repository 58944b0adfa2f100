import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { includesId } from '../../../core/context/order/order-session';
import { type Id, sameId } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import { localized } from '../../../util/localized';
import { Questions } from './questions';

/** What the guest wants to see. */
export interface WarningSubject {
  item?: Item | null;
  cat?: Category | null;
}

/** Asks the questions that a category or an item requires, such as the guest's age. */
export class Verification {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly questions = new Questions();

  /** Whether the brand has a question for it. */
  canAsk(subject: WarningSubject): boolean {
    return !!this.groupOf(groupIdsOf(subject)[0]);
  }

  /** Asks one question after the other. True when the guest has confirmed all of them. */
  async viewWarning(subject: WarningSubject): Promise<boolean> {
    const ids = groupIdsOf(subject);
    const isVerified = (id: Id) => includesId(this.orderContext.verified, id);
    for (const id of ids) {
      if (!(await this.showVerification(id))) return false;
      if (subject.cat) subject.cat.isWarningViewed = true;
      if (!isVerified(id)) this.orderContext.verified.push(id);
      if (ids.every(isVerified)) return true;
    }
    return false;
  }

  private async showVerification(id: Id): Promise<boolean> {
    const group = this.groupOf(id);
    if (!group) return false;
    return this.questions.confirm('', localized(group, this.context.userLang, 'message'), {
      okText: this.t.instant('byod.dialogs.verification-dialog.ok'),
      cancelText: this.t.instant('byod.dialogs.verification-dialog.cancel'),
    });
  }

  private groupOf(groupId?: Id) {
    return this.context.brand?.verificationGroups?.find(({ id }) => sameId(id, groupId));
  }
}

function groupIdsOf({ item, cat }: WarningSubject): Id[] {
  return [...new Set([item, cat].flatMap((record) => record?.verificationGroupIds ?? []))];
}
