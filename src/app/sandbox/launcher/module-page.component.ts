import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-module-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModulePageComponent {}
