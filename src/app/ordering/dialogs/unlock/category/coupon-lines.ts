import { linesOf } from '../../../../engine/cart/order-lines';
import type { UnlockEntry } from '../../../../engine/cart/unlock/unlock-entry';
import type { OrderManager } from '../../../../engine/order/order-manager';
import { sameId } from '../../../../model/id';
import type { OrderItem } from '../../../../model/order/order-item';
import { unitsOf } from '../../../../model/rules/order-line';
import { cloneDeep } from '../../../../util/clone-deep';

/**
 * Which of the picks belongs to which coupon: one line each. Positions cannot tell, because an
 * order sorts its lines, and the item dialogs add to it without knowing of coupons.
 */
export class CouponLines {
  /** With the units that the line had when last seen. */
  private readonly owned = new Map<UnlockEntry, { line: OrderItem; units: number }>();

  constructor(private readonly picks: OrderManager) {}

  lineOf(coupon: UnlockEntry): OrderItem | undefined {
    const line = this.owned.get(coupon)?.line;
    return line && linesOf(this.picks.order).includes(line) ? line : undefined;
  }

  /** Gives the coupon what was added since the last call, in place of its former choice. */
  claim(coupon: UnlockEntry): void {
    this.takeBackJoinedUnits(coupon);
    const known = [...this.owned.values()].map(({ line }) => line);
    const added = linesOf(this.picks.order).filter(
      (line) => !known.includes(line) && sameId(line.categoryId, coupon.category.id),
    );
    const former = this.lineOf(coupon);
    // Several units of a set arrive as equal lines.
    const [line = former, ...twins] = added;
    if (!line) return;
    if (added.length) {
      // An edit splits a set of several units: the former line keeps one, and copies hold the rest.
      const isSplit = !!former && former.quantity < (this.owned.get(coupon)?.units ?? 0);
      line.quantity = unitsOf(isSplit ? [former, ...added] : added);
      for (const other of [...twins, former]) this.picks.minusOrderItem(other, true);
      this.picks.refreshOrderItem(line);
    }
    this.owned.set(coupon, { line, units: line.quantity });
  }

  /** A plain item joins the first line that holds it, which may be another coupon's. */
  private takeBackJoinedUnits(coupon: UnlockEntry): void {
    for (const [owner, { line, units }] of this.owned) {
      const joined = line.quantity - units;
      if (owner === coupon || joined <= 0) continue;
      line.quantity = units;
      const own = this.lineOf(coupon);
      const kept = own?.items[0].id === line.items[0].id ? own.quantity : 0;
      this.picks.addOrderItem(Object.assign(cloneDeep(line), { quantity: kept + joined }));
    }
  }
}
