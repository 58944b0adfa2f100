import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A dialog on the road of an order. */
@Component({
  selector: 'app-byod-qrcode-dialog',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ByodQrcodeDialogComponent {}
