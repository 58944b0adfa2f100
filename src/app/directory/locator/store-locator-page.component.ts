import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../shared/member/base/crm-base-page';

/** The member area's full-screen store finder. */
@Component({
  selector: 'app-store-locator-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreLocatorPageComponent extends CrmBasePage {}
