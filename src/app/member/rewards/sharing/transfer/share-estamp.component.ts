import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../../shared/member/base/crm-base-page';

/** How many e-stamps a friend gets, and who that is. */
@Component({
  selector: 'app-share-estamp',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ShareEstampComponent extends CrmBasePage {}
