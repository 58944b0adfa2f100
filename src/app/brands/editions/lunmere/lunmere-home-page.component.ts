import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';

@Component({
  selector: 'app-home-page',
  template: ``,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LunmereHomePageComponent extends CrmBasePage {}
