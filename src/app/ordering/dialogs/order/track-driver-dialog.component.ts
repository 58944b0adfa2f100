import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A dialog on the road of an order. */
@Component({
  selector: 'app-track-driver-dialog',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TrackDriverDialogComponent {}
