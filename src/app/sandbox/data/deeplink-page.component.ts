import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-deeplink-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeeplinkPageComponent {}
