import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Draws nothing: the time is chosen in the directory. Its address and its name stay valid. */
@Component({
  selector: 'app-select-time-dialog',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SelectTimeDialogComponent {}
