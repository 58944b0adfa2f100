/*
 * Stands behind the texts and consents above the checkout's button, one instance for one piece.
 * `part` names the piece, and the injected contexts, order and agreements are open to the
 * template, which draws on them directly. The component keeps no state of its own beyond that
 * input.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { OrderManager } from '../../../engine/order/order-manager';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { translationOf } from '../../../ui/pipes/translation-of';
import { CheckoutState } from '../page/checkout-state';
import { CheckoutAgreements } from '../placing/checkout-agreements';
import { type BarElement, separatorAfter } from './bars';

/** One piece of what a guest reads or consents to above the button. Often there is nothing to it. */
@Component({
  selector: 'app-checkout-small-print',
  imports: [FormsModule, LocaleStringPipe, TranslatePipe],
  templateUrl: './small-print.component.html',
  styleUrl: './small-print.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SmallPrintComponent {
  private readonly t = inject(TranslateService);
  protected readonly context = inject(MainContext);
  protected readonly memberContext = inject(MemberContext);
  protected readonly orderContext = inject(OrderContext);
  protected readonly orderManager = inject(OrderManager);
  protected readonly state = inject(CheckoutState);
  protected readonly agreements = inject(CheckoutAgreements);

  /**
   * The names come from a bar's `elements`, where the standard bar has 'memberMarketing',
   * 'chargeDesc' and 'terms' ahead of 'ticks'.
   */
  @Input({ required: true }) part!: BarElement;

  /**
   * A template reaches only members of its class, so the imported function is made one.
   */
  protected readonly separatorAfter = separatorAfter;

  /** What a brand's own texts add to the store's description, for this mode. */
  protected get extraChargeMessage(): string | undefined {
    // The mode is the last part of the key, so 'delivery' looks up a different text from
    // 'takeaway'. The result may be undefined.
    return translationOf(this.t, `byod.byod-extra-charge-message.${this.orderContext.mode}`);
  }
}
