import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AcceptedPaymentsComponent } from '../../../shared/footer/accepted-payments.component';
import { PoweredByComponent } from '../../../shared/footer/powered-by.component';

/** The end of a landing page on a phone, where the page has no footer. */
@Component({
  selector: 'app-landing-foot',
  imports: [AcceptedPaymentsComponent, PoweredByComponent],
  template: `
    <app-accepted-payments />
    <app-powered-by />
  `,
  styleUrl: './landing-foot.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LandingFootComponent {}
