import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-access-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AccessPageComponent {}
