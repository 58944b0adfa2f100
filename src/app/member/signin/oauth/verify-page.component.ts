import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

/** Where an outside programme sends its members back to. */
@Component({
  selector: 'app-verify-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class VerifyPageComponent extends BasePage {}
