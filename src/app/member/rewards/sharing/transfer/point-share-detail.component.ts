import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../../core/ui/base-page';

/** Confirms a gift of points, on a page. */
@Component({
  selector: 'app-share-point-detail',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PointShareDetailComponent extends BasePage {}
