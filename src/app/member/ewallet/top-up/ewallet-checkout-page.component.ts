import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';

@Component({
  selector: 'app-ewallet-checkout-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EwalletCheckoutPageComponent extends CrmBasePage {}
