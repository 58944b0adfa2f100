import { ChangeDetectionStrategy, Component, type DoCheck, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { CartService } from '../../../../engine/cart/cart.service';
import { OrderItem } from '../../../../model/order/order-item';
import { QuantityButtonsComponent } from '../../../../shared/forms/quantity-buttons.component';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { localized } from '../../../../util/localized';
import { LineControls } from './line-controls';

/** The buttons under a line: its choices at the left, its quantity at the right. */
@Component({
  selector: 'app-line-buttons',
  imports: [IconComponent, QuantityButtonsComponent, TranslatePipe],
  templateUrl: './line-buttons.component.html',
  styleUrl: './line-buttons.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LineButtonsComponent implements DoCheck {
  private readonly context = inject(MainContext);
  protected readonly cartService = inject(CartService);
  protected readonly controls = inject(LineControls);

  @Input({ required: true }) line!: OrderItem;
  /** A food court's lines all have plus and minus, and one way to be edited. */
  @Input() inCourt = false;

  protected quantity = 0;
  /** How often the quantity has changed, and which way the last time. */
  protected changes = 0;
  protected trend: 'up' | 'down' | '' = '';

  protected get name(): string {
    return localized(OrderItem.getMainItem(this.line), this.context.userLang);
  }

  ngDoCheck(): void {
    const { quantity } = this.line;
    if (quantity === this.quantity) return;
    if (this.quantity) this.trend = quantity > this.quantity ? 'up' : 'down';
    this.quantity = quantity;
    this.changes++;
  }
}
