import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

/** The signed-in member's dashboard. Beside another page's content it is the band with its tabs. */
@Component({
  selector: 'app-membership-hub',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MembershipHubComponent extends BasePage {
  /** The tab to mark. */
  @Input() activeRoute?: string;
}
