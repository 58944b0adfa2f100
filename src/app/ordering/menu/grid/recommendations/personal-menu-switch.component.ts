/*
 * Draws a checkbox from the personalMenu flag of the order context and flips that flag when the
 * guest changes it. The component holds no copy, so the context alone decides what the switch
 * shows.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderContext } from '../../../../core/context/order/order-context';
import { OrderContextManager } from '../../../../engine/loading/order-context-manager';

/** Has the whole menu sorted by the guest's taste, or as the store lists it. */
@Component({
  selector: 'app-personal-menu-switch',
  imports: [TranslatePipe],
  template: `
    <label>
      {{ 'byod.components.item-grid.personal-menu' | translate }}
      <input
        type="checkbox"
        role="switch"
        [checked]="orderContext.personalMenu"
        (change)="personalClicked()"
      />
    </label>
  `,
  styleUrl: './personal-menu-switch.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PersonalMenuSwitchComponent {
  protected readonly orderContext = inject(OrderContext);
  private readonly orderContextManager = inject(OrderContextManager);

  protected personalClicked(): void {
    this.orderContext.personalMenu = !this.orderContext.personalMenu;
    // Is handed no argument, so the flag has to be flipped before the categories are worked out
    // again.
    this.orderContextManager.recalculateAavailableCategories();
  }
}
