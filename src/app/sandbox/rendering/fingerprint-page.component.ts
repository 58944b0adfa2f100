import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-fingerprint-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FingerprintPageComponent {}
