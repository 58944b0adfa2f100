import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ArrowKeysDirective } from '../../../../shared/directives/arrow-keys.directive';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { ChoiceRowComponent } from '../../../framework/selector/choice-row.component';
import { RedirectPaymentComponent } from '../redirect-payment.component';

const EWALLET = { gateway: 'xendit', method: 'xendit', sub: 'ewallet' };

/** One configuration for several wallets, of which the guest chooses one. */
@Component({
  selector: 'app-xendit-ewallet-redirect-payment',
  imports: [ArrowKeysDirective, ChoiceRowComponent, IconComponent, TranslatePipe],
  templateUrl: './xendit-ewallet.html',
  styleUrls: ['../../../framework/selector/folding.scss', './xendit-ewallet.scss'],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class XenditEwalletRedirectPaymentComponent extends RedirectPaymentComponent {
  protected readonly methodsConfig = this.paymentConfig.ewalletMethods ?? [];
  protected selectedMethodConfig?: string;
  protected panelOpenState = true;

  constructor() {
    super({ fallback: EWALLET });
    this.select(this.methodsConfig.at(0));
  }

  protected paymentMethodChange(method: string): void {
    this.select(method);
    this.panelOpenState = false;
  }

  private select(method: string | undefined): void {
    this.selectedMethodConfig = this.paymentConfig['ewalletMethod'] = method;
    this.paymentInfoIsValid = !!method;
  }
}

export const XENDIT_EWALLET_ROWS: PaymentRow[] = [
  {
    ...EWALLET,
    component: XenditEwalletRedirectPaymentComponent,
    name: 'xendit-ewallet',
    icons: ['ewallet'],
  },
];
