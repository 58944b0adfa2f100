import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../../shared/member/base/crm-base-page';

/** How many points a friend gets, and who that is. */
@Component({
  selector: 'app-share-point',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PointShareComponent extends CrmBasePage {}
