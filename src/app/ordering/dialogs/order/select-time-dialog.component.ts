import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A dialog on the road of an order. */
@Component({
  selector: 'app-select-time-dialog',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SelectTimeDialogComponent {}
