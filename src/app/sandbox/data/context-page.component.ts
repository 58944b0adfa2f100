import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-context-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ContextPageComponent {}
