import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../../core/ui/base-page';

/** Confirms a gift of e-stamps, on a page. */
@Component({
  selector: 'app-share-estamp-detail',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ShareEstampDetailComponent extends BasePage {}
