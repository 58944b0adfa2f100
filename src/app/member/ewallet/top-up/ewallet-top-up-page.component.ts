import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';

@Component({
  selector: 'app-ewallet-top-up-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EwalletTopUpPageComponent extends CrmBasePage {}
