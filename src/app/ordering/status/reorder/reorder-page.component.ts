import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

@Component({
  selector: 'app-reorder-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ReorderPageComponent extends BasePage {}
