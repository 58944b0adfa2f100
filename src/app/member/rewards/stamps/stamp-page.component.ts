import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';

/** The member’s stamp cards: those to fill, and those that are used up or over. */
@Component({
  selector: 'app-stamp-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StampPageComponent extends CrmBasePage {}
