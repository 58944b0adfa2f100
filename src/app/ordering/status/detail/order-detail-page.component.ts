/*
 * Declares an empty page, with no template or members beyond what BasePage gives it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

@Component({
  selector: 'app-order-detail-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderDetailPageComponent extends BasePage {}
