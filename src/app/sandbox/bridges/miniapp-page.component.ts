import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-miniapp-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MiniappPageComponent {}
