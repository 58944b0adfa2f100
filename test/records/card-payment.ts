/*
 * Puts a minimal card payment component on top of the bistro, for tests of saved cards and the
 * contact form. Opening the checkout sets up the app and the order; choosing the card renders the
 * component into that same TestBed. A test can therefore sign a member in or out before or after
 * the component exists, and answers the requests itself.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MemberContextManager } from '../../src/app/core/context/member/member-context-manager';
import type { MemberRecord } from '../../src/app/core/context/member/member-record';
import { BasePaymentComponent } from '../../src/app/payment/framework/base/base-payment.component';
import { PaymentScope } from '../../src/app/payment/framework/base/payment-scope';
import { CardsTokenComponent } from '../../src/app/payment/framework/cards/cards-token.component';
import { GuestInfoComponent } from '../../src/app/payment/framework/contact/guest-info.component';
import { settle } from '../pages/app';
import { render } from '../render';
import { type BistroOptions, openBistro } from './bistro';

/** The least way to pay by card: the member's saved cards and the contact form. */
@Component({
  selector: 'app-card-payment',
  imports: [CardsTokenComponent, GuestInfoComponent],
  template: `
    @if (isShowCardsTokenUI()) {
      <app-cards-token
        [cardsTokens]="cardsToken"
        [result]="newCardOrSavedCard"
        (changeCardOrClickUseNewCard)="changeCardOrClickUseNewCard($event)"
        (deleteSavedCardHandle)="deleteSavedCardHandle($event)"
      />
    }
    <app-guest-info
      [options]="guestInputOptions"
      [guestInfoFormGroup]="guestInputForm"
      [guestName]="cardHolder"
    />
  `,
  providers: [PaymentScope],
  changeDetection: ChangeDetectionStrategy.Eager,
})
class CardPaymentComponent extends BasePaymentComponent {
  override paymentConfig = { id: 3, gateway: 'stripe', method: 'creditcard' };
  cardHolder = '';

  /**
   * Does nothing, so no charge is made or posted here; the component serves only the steps before
   * payment.
   */
  startPayment(): void {}

  paymentUniqueHandle(): void {}
}

/**
 * Dialling codes for the contact form, used unless a test gives its own.
 */
const FORM = { countryCode: '+852', countryCodes: [{ code: '+852' }, { code: '+65' }] };

/** A guest at the bistro's checkout, who has yet to choose the card. */
export function openCheckout(options: BistroOptions = {}) {
  // Merged member by member: a test that gives only countryCodes replaces that whole list and
  // keeps "+852" as the preset code.
  const form = { ...FORM, ...options.context?.form };
  // The merged form stands after the spread, otherwise the test's partial form would overwrite it.
  // The rest of the context passes through.
  const { alert } = openBistro({ ...options, context: { ...options.context, form } });
  const http = TestBed.inject(HttpTestingController);
  const members = TestBed.inject(MemberContextManager);
  return {
    alert,
    /** The open requests to an address, oldest first. */
    requestsTo: (path: string) => http.match(({ url }) => url.includes(path)),
    // The comma expression sets the member first and returns the promise of settle, so awaiting it
    // waits for the page to react.
    signIn: (member: MemberRecord) => (members.setMemberData(member), settle()),
    signOut: () => members.signOut().then(settle),
    chooseCard,
  };
}

function chooseCard() {
  const view = render(CardPaymentComponent);
  // Takes the first label containing the text, case-sensitively, and follows it to its form
  // control. Despite the cast the result is undefined when no label matches.
  const input = (label: string) =>
    view.all<HTMLLabelElement>('label').find(({ textContent }) => textContent.includes(label))
      ?.control as HTMLInputElement;
  return {
    ...view,
    payment: view.component,
    input,
    /** Types into the field and leaves it. */
    type(label: string, value: string) {
      // Setting a value from script fires no event, so input is sent to update the form and blur
      // to mark the field as touched. An unknown label throws here.
      const field = Object.assign(input(label), { value });
      for (const name of ['input', 'blur']) field.dispatchEvent(new Event(name));
    },
    // The fields' current values in document order, as the guest would see them.
    values: () => view.all<HTMLInputElement>('.box input').map(({ value }) => value),
    errors: () => view.texts('[role=alert] .grow'),
  };
}
