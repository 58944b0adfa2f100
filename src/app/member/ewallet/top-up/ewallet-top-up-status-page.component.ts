import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';

@Component({
  selector: 'app-ewallet-top-up-status-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EwalletTopUpStatusPageComponent extends CrmBasePage {}
