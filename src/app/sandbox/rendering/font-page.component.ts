import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-font-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FontPageComponent {}
