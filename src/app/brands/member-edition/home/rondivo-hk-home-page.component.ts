import { ChangeDetectionStrategy, Component } from '@angular/core';
import { HomePageBase } from '../../shared/home-page-base';

/** Where the app of Rondivo opens. */
@Component({
  selector: 'app-home-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RondivoHkHomePageComponent extends HomePageBase {}
