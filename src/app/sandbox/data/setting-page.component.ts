import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-setting-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SettingPageComponent {}
