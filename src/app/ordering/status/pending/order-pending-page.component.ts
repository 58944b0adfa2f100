import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

@Component({
  selector: 'app-order-pending-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderPendingPageComponent extends BasePage {}
