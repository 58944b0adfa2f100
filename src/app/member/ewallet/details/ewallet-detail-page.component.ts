import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';

@Component({
  selector: 'app-ewallet-detail-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EwalletDetailPageComponent extends CrmBasePage {}
