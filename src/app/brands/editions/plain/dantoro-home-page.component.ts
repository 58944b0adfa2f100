/*
 * Shows the plain home page with nothing added; all behaviour comes from the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { HomePageBase } from '../../shared/home/home-page-base';
import { PlainHomeComponent } from './plain-home.component';

@Component({
  selector: 'app-home-page',
  imports: [PlainHomeComponent],
  template: `<app-plain-home />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DantoroHomePageComponent extends HomePageBase {}
