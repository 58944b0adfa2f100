/*
 * Lets the guest pick from unlocked categories into a set of lines apart from the order, and moves
 * those picks into the order at the last Confirm. Without coupons the tabs are free to change, and
 * Confirm waits until the minimum of every entry is met. With coupons the tabs are steps: each
 * change detection pass hands new lines to the selected coupon through CouponLines, and Confirm
 * moves on by one tab until the last. Leaving instead drops the picks and takes the lines of the
 * discounts being edited out of the order.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type DoCheck,
  inject,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { timer } from 'rxjs';
import type { UnlockEntry } from '../../../../engine/cart/unlock/unlock-entry';
import { DigitalCouponService } from '../../../../engine/selection/digital-coupon.service';
import type {
  UnlockDialogInput,
  UnlockDialogResult,
} from '../../../../engine/selection/unlock/unlock-input';
import { sameId } from '../../../../model/id';
import { unitsOf } from '../../../../model/rules/order-line';
import { ArrowKeysDirective } from '../../../../shared/directives/arrow-keys.directive';
import { ThrottleClickDirective } from '../../../../shared/directives/throttle-click.directive';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { DELAYS } from '../../../../util/delays';
import { DialogFrameComponent } from '../../parts/frame/dialog-frame.component';
import { UnlockPicksBase } from '../unlock-picks-base';
import { CouponLines } from './coupon-lines';
import { movePicks, type PaidPick, picksByCategory } from './move-picks';
import { UnlockCategoryItemListComponent } from './unlock-category-item-list.component';

/** The categories that discounts unlock, a tab for each. With coupons, each coupon has a tab. */
@Component({
  selector: 'app-unlock-category-dialog',
  imports: [
    ArrowKeysDirective,
    DialogFrameComponent,
    ImgComponent,
    LocaleStringPipe,
    ThrottleClickDirective,
    TranslatePipe,
    UnlockCategoryItemListComponent,
  ],
  templateUrl: './unlock-category-dialog.component.html',
  styleUrl: './unlock-category-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UnlockCategoryDialogComponent extends UnlockPicksBase implements OnInit, DoCheck {
  readonly digitalCouponService = inject(DigitalCouponService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly input = this.navParams.input as UnlockDialogInput;
  protected couponLines?: CouponLines;

  unlocks: UnlockEntry[] = [];
  selectedIndex = 0;
  shakeUnlockList = false;

  get selectedUnlock(): UnlockEntry | undefined {
    return this.unlocks.at(this.selectedIndex);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.input.isCoupon && this.picks) {
      // Must come before the first claim: a coupon takes any line of its category that no coupon
      // owns yet, so a line left from an earlier visit would pass for a new choice.
      this.picks.clearOrderItems();
      this.couponLines = new CouponLines(this.picks);
    }
    this.unlocks = this.input.unlocks ?? [];
  }

  /** The tab cannot change while an item's dialog is open, so whatever is new is this tab's. */
  ngDoCheck(): void {
    if (this.selectedUnlock) this.couponLines?.claim(this.selectedUnlock);
  }

  ableConfirmBtn(): boolean {
    const { couponLines, selectedUnlock: coupon } = this;
    // Without coupons, one tab that lacks its minimum holds up the whole dialog. An empty list of
    // unlocks passes.
    if (!couponLines || !coupon) return this.unlocks.every((entry) => this.hasMinimum(entry));
    // A coupon needs a choice even where its minimum is 0: max(1, 0) asks for one unit, and a
    // minimum of 2 asks for two. A coupon without a line counts as 0.
    return (couponLines.lineOf(coupon)?.quantity ?? 0) >= Math.max(1, coupon.min);
  }

  /** From one coupon to the next the way leads through Confirm. */
  onTabChanged({ index }: { index: number }): void {
    // Going back stays possible, so that an earlier coupon's choice can be changed.
    if (this.input.isCoupon && index > this.selectedIndex) {
      this.dialogService.showAlert(
        '',
        this.t.instant('byod.dialogs.alacarte-dialog.completed-step'),
      );
    } else {
      this.selectedIndex = index;
    }
  }

  /** Shakes the list while too little is chosen. */
  onConfirmClick(): void {
    if (this.ableConfirmBtn()) return;
    this.shakeUnlockList = true;
    // Closing the dialog within the delay ends the timer too.
    timer(DELAYS.unlockListShake)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => (this.shakeUnlockList = false));
  }

  addToCartClicked(): void {
    // With three coupons, Confirm on tabs 0 and 1 just steps forward, and on tab 2 it goes on to
    // move the picks of all three.
    if (this.input.isCoupon && this.selectedIndex < this.unlocks.length - 1) {
      this.selectedIndex++;
      return;
    }
    movePicks(this.orderManager, this.unlocks, this.paidPicks());
    this.orderManager.clearSelectedOffer();
    this.answer({ unlockItemChanged: true });
  }

  protected override dismiss(): void {
    const { currentDiscounts = [], isCoupon = false } = this.input;
    for (const { discountId, storeId } of currentDiscounts) {
      this.cartService.removeUnlockItemByDiscountId(discountId, storeId);
    }
    if (isCoupon) this.orderManager.clearSelectedOffer();
    this.digitalCouponService.setSelectedOffer();
    // A new calculation is asked for only if discounts were being edited, since otherwise the
    // order has lost nothing.
    this.answer({ unlockItemChanged: false, calculate: currentDiscounts.length > 0 });
  }

  private paidPicks(): PaidPick[] {
    const { couponLines, picks, unlocks } = this;
    if (!couponLines) return picks ? picksByCategory(picks, unlocks) : [];
    return unlocks.flatMap((coupon): PaidPick[] => {
      const line = couponLines.lineOf(coupon);
      return line ? [[line, coupon]] : [];
    });
  }

  private hasMinimum(entry: UnlockEntry): boolean {
    // A pick kept from another category of the same discount does not help to reach this
    // category's minimum.
    const lines = this.linesFor(entry).filter((line) => sameId(line.categoryId, entry.category.id));
    return unitsOf(lines) >= entry.min;
  }

  private answer(result: UnlockDialogResult): void {
    this.dialogService.submitAuxDialog(result);
  }
}
