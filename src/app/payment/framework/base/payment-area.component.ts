import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GuestInfoComponent } from '../contact/guest-info.component';
import type { BasePaymentComponent } from './base-payment.component';

/**
 * The view of every payment component, as `<app-payment-area [payment]="this" />`: its heading,
 * whatever fields it puts inside, and the contact form. With none of them it takes no room.
 */
@Component({
  selector: 'app-payment-area',
  imports: [GuestInfoComponent, TranslatePipe],
  template: `
    @if (payment.heading) {
      <h3>{{ payment.heading | translate }}</h3>
    }
    <ng-content />
    @if (payment.isShowGuestInfoForm() || payment.guestInputOptions.room?.show) {
      <app-guest-info
        [options]="payment.guestInputOptions"
        [guestInfoFormGroup]="payment.guestInputForm"
        [guestName]="guestName"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap);
    }

    :host(:empty) {
      display: none;
    }

    h3 {
      color: var(--ink-soft);
      font: var(--type-name);
    }

    h3:not(:last-child) {
      padding-bottom: var(--gap);
      border-bottom: 1px solid var(--line);
    }
  `,
  // The area may stand inside a row of the payment list, which a click would choose anew.
  host: { '(click)': '$event.stopPropagation()' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentAreaComponent {
  @Input({ required: true }) payment!: BasePaymentComponent;
  /** The card holder's name, for a guest who has not given their own. */
  @Input() guestName?: string;
}
