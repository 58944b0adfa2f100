import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Ties a partner programme's member code to the order. */
@Component({
  selector: 'app-kavrilo-membership-link-card',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class KavriloMembershipLinkCardComponent {}
