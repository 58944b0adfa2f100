/*
 * Turns the brand's paymentIcons settings into a row of logos, read once when the component is
 * created.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { ImgComponent } from '../pictures/img.component';
import { PAYMENT_MARKS } from '../pictures/payment-marks';

/** The ways to pay that the brand shows off, in the brand's order. One without a logo is left out. */
@Component({
  selector: 'app-accepted-payments',
  imports: [ImgComponent],
  template: `
    @for (name of payments; track name) {
      <app-img [src]="getPaymentIconWithPath(name)" [alt]="name" constrain="contain" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-evenly;
      gap: var(--gap-close);
      padding: var(--gap) var(--gap) 0;

      &:empty {
        display: none;
      }
    }

    app-img {
      width: 2rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AcceptedPaymentsComponent {
  /**
   * Number() lets 1, '1' and true through, and flatMap drops the empty arrays. From { visa: 1,
   * cash: 0, JCB: true } come visa and JCB, as long as both have a mark.
   */
  readonly payments = Object.entries(
    inject(SubscribeService).config?.data?.paymentIcons ?? {},
  ).flatMap(([name, shown]) => (Number(shown) === 1 && PAYMENT_MARKS.has(name) ? name : []));

  /**
   * Expects a name from payments, since one without a mark has no file to point to.
   */
  getPaymentIconWithPath(name: string): string {
    return `assets/icons/svg/${PAYMENT_MARKS.get(name)}.svg`;
  }
}
