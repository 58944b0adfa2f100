import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';

/** The member’s e-stamps, the campaign and its gifts. */
@Component({
  selector: 'app-estamp-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EstampPageComponent extends CrmBasePage {}
