import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-abtest-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AbtestPageComponent {}
