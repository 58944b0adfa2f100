import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-blank-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BlankPageComponent {}
