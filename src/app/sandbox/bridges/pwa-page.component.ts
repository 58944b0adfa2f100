import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-pwa-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PwaPageComponent {}
