import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

/** Changes the account's e-mail address, after a code to the member's phone. */
@Component({
  selector: 'app-change-email-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ChangeEmailPageComponent extends BasePage {}
