/*
 * Draws the foot of a buying page: a plain button that emits `pay`, or two containers in its place
 * when the payment component says that it creates its own button.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { BasePaymentComponent } from '../../payment';

/** The pay button, whose text is the page's, or the one that the payment method draws itself. */
@Component({
  selector: 'app-buying-foot',
  template: `
    @let hasOwnButton = !!payment?.isJsCreateCheckoutBtn;
    @if (!hasOwnButton) {
      <button type="button" class="next plain once-seen" (click)="pay.emit()">
        <ng-content />
      </button>
    }
    <!-- A payment component looks for these by id. -->
    <div id="payment-request-button" class="once-seen" [hidden]="!hasOwnButton"></div>
    <div id="google-pay-button" class="once-seen" [hidden]="!hasOwnButton"></div>
  `,
  styles: `
    :host {
      display: contents;
    }

    div:empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BuyingFootComponent {
  /**
   * While this is unset the plain button shows. The containers are hidden, not removed, so their
   * ids can be found either way.
   */
  @Input() payment?: BasePaymentComponent;
  @Output() readonly pay = new EventEmitter<void>();
}
