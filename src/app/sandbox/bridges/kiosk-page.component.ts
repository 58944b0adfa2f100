import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-kiosk-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class KioskPageComponent {}
