import { ChangeDetectionStrategy, Component } from '@angular/core';
import { HomeHeaderComponent } from '../../shared/home-header.component';
import { HomePageBase } from '../../shared/home-page-base';

@Component({
  selector: 'app-home-page',
  imports: [HomeHeaderComponent],
  template: `<app-home-header />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PhHomePageComponent extends HomePageBase {}
