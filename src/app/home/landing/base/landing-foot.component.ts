import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PaymentLogosComponent } from '../../../shared/footer/payment-logos.component';
import { PoweredByComponent } from '../../../shared/footer/powered-by.component';

/** The end of a landing page on a phone, where the page has no footer. */
@Component({
  selector: 'app-landing-foot',
  imports: [PaymentLogosComponent, PoweredByComponent],
  template: `
    <app-payment-logos />
    <app-powered-by />
  `,
  styleUrl: './landing-foot.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LandingFootComponent {}
