/*
 * Decides which of the shared option rows apply and with what limits. The settings and the remark
 * limit are read once, when the component is created, while hasRemark is worked out on each read
 * and follows the mode. A missing or negative remark limit becomes 0, the value that stands for no
 * limit.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { OrderManager } from '../../../engine/order/order-manager';
import { isAtTable } from '../../../model/order/order-mode';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { AccessoryService } from '../extras/accessories/accessory.service';
import { CheckoutExtras } from '../extras/checkout-extras';
import { CheckoutState } from '../page/checkout-state';
import { Fulfilment } from './fulfilment';
import { DetailRowComponent } from './rows/detail-row.component';

/** The rows that most modes share: contactless, preparation time, remark and accessories. */
@Component({
  selector: 'app-checkout-order-options',
  imports: [DetailRowComponent, FormsModule, IconComponent, LocaleStringPipe, TranslatePipe],
  templateUrl: './order-options.component.html',
  styleUrl: './order-options.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderOptionsComponent {
  /**
   * Has to stay above the fields that read settings, since initialisers run from top to bottom.
   */
  private readonly settingManager = inject(SettingManager);
  protected readonly context = inject(MainContext);
  protected readonly orderContext = inject(OrderContext);
  protected readonly orderManager = inject(OrderManager);
  protected readonly accessoryService = inject(AccessoryService);
  protected readonly state = inject(CheckoutState);
  protected readonly extras = inject(CheckoutExtras);
  protected readonly fulfilment = inject(Fulfilment);

  /**
   * The setting hides the row, so it is turned round here: where it is unset, contactless is
   * shown.
   */
  protected readonly isShowContactless = !this.settingManager.get('hideContactless');
  protected readonly hidePrepTimeInCheckout = this.settingManager.get('hidePrepTimeInCheckout');
  protected readonly enabledAccessories = this.settingManager.get('enabledAccessories', true);
  /** 0 for no limit. */
  protected readonly maxRemarkLength = Math.max(this.state.store?.pos?.maxRemarkLength ?? 0, 0);

  /** A pre-order has its remark even where the brand hides it. */
  protected get hasRemark(): boolean {
    // Being at a table rules the remark out before anything else is asked. Otherwise a pre-order
    // whose store has a location has it even when isShowRemark is false, and the other modes, or a
    // pre-order without a location, follow isShowRemark.
    const { mode, store } = this.orderContext;
    const isPreOrder = mode === 'preorder' && !!store?.location;
    return !isAtTable(mode) && (isPreOrder || this.state.isShowRemark());
  }
}
