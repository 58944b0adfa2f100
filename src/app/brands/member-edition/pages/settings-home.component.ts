import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The settings, with the region to order in. */
@Component({
  selector: 'app-settings-home',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RondivoHkSettingsHomeComponent {}
