import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

@Component({
  selector: 'app-order-history-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderHistoryPageComponent extends BasePage {}
