import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

/** Changes the password of a signed-in member. */
@Component({
  selector: 'app-reset-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ResetPageComponent extends BasePage {}
