import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';

@Component({
  selector: 'app-payment-methods',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentMethodsComponent extends CrmBasePage {}
