import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

@Component({
  selector: 'app-secure-verify-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SecureVerifyPageComponent extends BasePage {}
