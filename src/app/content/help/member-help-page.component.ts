import { ChangeDetectionStrategy, Component } from '@angular/core';
import { HelpViewComponent } from './help-view.component';

/** The help among the pages of the account. */
@Component({
  selector: 'app-help-page',
  imports: [HelpViewComponent],
  template: `<app-help-view sign="#" logo="logo" isAccountPage />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberHelpPageComponent {}
