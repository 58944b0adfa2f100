import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';

/** Deletes the member's account. */
@Component({
  selector: 'app-delete-account-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeleteAccountPageComponent extends CrmBasePage {}
