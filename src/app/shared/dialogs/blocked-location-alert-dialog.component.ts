import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Says that the application may not know where the guest is, and leads to the settings. */
@Component({
  selector: 'app-blocked-location-alert-dialog',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BlockedLocationAlertDialogComponent {}
