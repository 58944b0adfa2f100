import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-aux1-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Aux1PageComponent {}
