import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ArrowKeysDirective } from '../../../../shared/directives/arrow-keys.directive';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { ChoiceRowComponent } from '../../../framework/selector/choice-row.component';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';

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
  static override readonly row: RedirectRow = {
    gateway: 'xendit',
    method: 'xendit',
    sub: 'ewallet',
    name: 'xendit-ewallet',
    icons: ['ewallet'],
  };

  protected readonly methodsConfig = this.paymentConfig.ewalletMethods ?? [];
  protected selectedMethodConfig?: string;
  protected panelOpenState = true;

  constructor() {
    super();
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
