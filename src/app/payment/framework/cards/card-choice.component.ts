/*
 * Draws the choice between saved cards and a new one for the payment component it is given. It
 * holds no choice itself: the list's events call that component's methods, the checkbox writes to
 * its `isSavedCard`, and the template reads the outcome back from it. The projected fields are
 * shown only while `newCardOrSavedCard` is 'new'.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { Id } from '../../../model/id';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import type { BasePaymentComponent } from '../base/base-payment.component';
import { CardsTokenComponent } from './cards-token.component';

/** A method's saved cards, its content as the fields of a new card, and the box that saves that one. */
@Component({
  selector: 'app-card-choice',
  imports: [CardsTokenComponent, FormsModule, TranslatePipe],
  template: `
    @if (payment.isShowCardsTokenUI()) {
      <app-cards-token
        [cardsTokens]="payment.cardsToken"
        [result]="payment.newCardOrSavedCard"
        [paymentId]="paymentId"
        (changeCardOrClickUseNewCard)="payment.changeCardOrClickUseNewCard($event)"
        (deleteSavedCardHandle)="payment.deleteSavedCardHandle($event)"
      />
    }
    <!-- Hidden, not removed: a provider puts its fields there only once. -->
    <div [hidden]="payment.newCardOrSavedCard !== 'new'"><ng-content /></div>
    @if (payment.isShowSavedCardCheckbox()) {
      <label class="check-row">
        <input type="checkbox" [(ngModel)]="payment.isSavedCard" />
        {{ 'pay.components.is-save-card' | translate }}
      </label>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap-close);
    }
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CardChoiceComponent {
  /**
   * The object stays the same while its members change, so no new input value announces a change.
   * Eager change detection has the template read them again at each pass; checking on input
   * changes alone could leave the list or the checkbox outdated.
   */
  @Input({ required: true }) payment!: BasePaymentComponent;
  /** For the gateways whose back end needs it to remove a card. */
  @Input() paymentId?: Id;
}
