import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-theme-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ThemePageComponent {}
