import {
  ChangeDetectionStrategy,
  Component,
  Input,
  ViewChild,
  ViewContainerRef,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GuestInfoComponent } from '../contact/guest-info.component';
import type { BasePaymentComponent } from './base-payment.component';

/**
 * The frame around the chosen method's component, which draws only the fields of its own: its heading
 * above them, and the guest's contact form below. With none of the three it takes no room.
 */
@Component({
  selector: 'app-payment-area',
  imports: [GuestInfoComponent, TranslatePipe],
  template: `
    @if (payment.heading) {
      <h3>{{ payment.heading | translate }}</h3>
    }
    <ng-container #fields />
    @if (payment.isShowGuestInfoForm() || payment.guestInputOptions.room?.show) {
      <app-guest-info
        [options]="payment.guestInputOptions"
        [guestInfoFormGroup]="payment.guestInputForm"
        [guestName]="payment.guestName"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap);
    }

    :host:not(:has(> :not(:empty))) {
      display: none;
    }

    /* Safari 16.0 does not notice that ':empty' has changed within ':has()', but does so by this. */
    :host(:has(> h3, > * > *)) {
      display: grid;
    }

    h3 {
      color: var(--ink-soft);
      font: var(--type-name);
    }

    h3:has(~ :not(:empty)) {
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

  /** The place of the component. */
  @ViewChild('fields', { static: true, read: ViewContainerRef }) fields!: ViewContainerRef;
}
