import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-test-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TestPageComponent {}
