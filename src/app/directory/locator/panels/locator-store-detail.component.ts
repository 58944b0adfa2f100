import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBaseComponent } from '../../../shared/member/base/crm-base.component';

/** One store of the locator. */
@Component({
  selector: 'app-store-detail',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LocatorStoreDetailComponent extends CrmBaseComponent {}
