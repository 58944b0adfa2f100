import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-aux2-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Aux2PageComponent {}
