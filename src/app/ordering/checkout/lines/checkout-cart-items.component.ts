import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, type Observable, skip, switchMap, take, takeUntil } from 'rxjs';
import { Accessory2Service } from '../../../engine/cart/accessory2.service';
import { linesOf } from '../../../engine/cart/order-lines';
import { OrderCheckpoint } from '../../../engine/order/lines/order-checkpoint';
import { OrderPageBase } from '../../base/order-page-base';
import { EmptyCartComponent } from './empty-cart.component';
import { LineListComponent } from './line-list.component';
import { LineControls } from './line/line-controls';

/** The order's lines at the checkout, which the guest may change there. */
@Component({
  selector: 'app-checkout-cart-items',
  imports: [EmptyCartComponent, LineListComponent, TranslatePipe],
  providers: [LineControls],
  template: `
    @let isEmpty = orderManager.isEmpty();
    <header>
      <h2>{{ 'byod.components.checkout-cart-items.selected-items' | translate }}</h2>
      @if (!isEmpty && isEdited) {
        <button type="button" class="link" (click)="resetClicked()">
          {{ 'byod.components.checkout-cart-items.clear-all' | translate }}
        </button>
      } @else if (!isEmpty && !isCartOnlyReward()) {
        <button type="button" class="link" (click)="onEditItems()">
          {{ 'byod.components.checkout-cart-items.edit' | translate }}
        </button>
      }
    </header>
    @if (orderManager.order; as order) {
      <app-line-list view="list" [order]="order" [editable]="isEdited || orderManager.multi" />
      @if (isEmpty) {
        <app-empty-cart />
      }
    }
  `,
  styleUrl: './titled-lines.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CheckoutCartItemsComponent extends OrderPageBase {
  private readonly controls = inject(LineControls);
  private readonly addOns = inject(Accessory2Service);
  private readonly checkpoint = inject(OrderCheckpoint);

  /** Edit mode, which belongs to the page. */
  @Input() isEdited = false;
  /** The page is to switch edit mode. */
  @Output() readonly edit = new EventEmitter<void>();
  /** The cart was cleared. */
  @Output() readonly calculate = new EventEmitter<void>();

  constructor() {
    super();
    // A food court's lines have their buttons outside edit mode, whose end would bring a price, or
    // lead back when nothing is left.
    this.controls.pressed
      .pipe(
        filter(() => !this.isEdited),
        switchMap(() => this.nextChange()),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        // It has become an order, whose page opens.
        if (!this.orderManager.order) return;
        if (this.orderManager.isEmpty()) this.back();
        else this.addOns.scheduleAccessory2Calculate();
      });
  }

  isCartOnlyReward(): boolean {
    const lines = linesOf(this.orderManager.order);
    return lines.every((line) => line.unlockDiscountConditionType === 'reward');
  }

  onEditItems(): void {
    this.checkpoint.saveOrderCheckpoint();
    this.edit.emit();
  }

  async resetClicked(): Promise<void> {
    if (!(await this.controls.resetClicked())) return;
    this.calculate.emit();
    this.edit.emit();
    this.back();
  }

  /** None comes of a look that changes nothing. Some ways to pay then empty the posted cart. */
  private nextChange(): Observable<unknown> {
    const before = this.orderManager.order?.uuid;
    const posted = this.orderContext
      .listen('responsePostedOrderJson')
      .pipe(skip(1), filter(Boolean));
    return this.orderContext.listen('order').pipe(
      filter(() => this.orderManager.order?.uuid !== before),
      take(1),
      takeUntil(posted),
    );
  }
}
