import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

/** The new password of a member who has asked for a reset, by SMS or by a link in an e-mail. */
@Component({
  selector: 'app-forget-password-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ForgetPasswordPageComponent extends BasePage {}
