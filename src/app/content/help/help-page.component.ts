import { ChangeDetectionStrategy, Component } from '@angular/core';
import { HelpViewComponent } from './help-view.component';

/** The help that everybody may read. */
@Component({
  selector: 'app-help-page',
  imports: [HelpViewComponent],
  template: `<app-help-view sign="Q" logo="logo2" />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HelpPageComponent {}
