import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-layout-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LayoutPageComponent {}
