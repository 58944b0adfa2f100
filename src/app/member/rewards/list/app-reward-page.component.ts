import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';

/** The same for the app of a brand with member pages of its own. */
@Component({
  selector: 'app-reward-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AppRewardPageComponent extends CrmBasePage {}
