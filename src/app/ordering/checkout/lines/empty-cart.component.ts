import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in place of the lines while there are none. */
@Component({
  selector: 'app-empty-cart',
  imports: [TranslatePipe],
  template: `
    <span class="plate"><img src="assets/images/empty-cart.png" alt="" loading="lazy" /></span>
    <h3>{{ 'byod.components.cart.cart-empty-title' | translate }}</h3>
    <p>{{ 'byod.components.cart.cart-empty-msg' | translate }}</p>
  `,
  host: { class: 'empty' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EmptyCartComponent {}
