import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A dialog on the road of an order. */
@Component({
  selector: 'app-quick-reg-confirm-dialog',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuickRegConfirmDialogComponent {}
