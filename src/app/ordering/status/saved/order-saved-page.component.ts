import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

@Component({
  selector: 'app-order-saved-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderSavedPageComponent extends BasePage {}
