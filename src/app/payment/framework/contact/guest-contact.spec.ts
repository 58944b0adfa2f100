/*
 * Checks the contact form of the checkout: which entries it refuses and with what sentence, what
 * it keeps across payment components and changes of member, and how it leads to quick registration
 * or a completed profile. A test opens a checkout with its settings, chooses the card payment,
 * types, and reads the result off the page or the form. Choosing the card again makes a new
 * payment component in the same checkout, which shows what was kept outside the first. A sign-in
 * or sign-out replaces the form, so it is read through payment afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { openCheckout } from '@test/records/card-payment';
import { MEI } from '@test/records/member';
import { OrderContext } from '../../../core/context/order/order-context';
import type { FormField } from '../../../util/forms/form-definitions';

const listing = (...guestInfoFields: FormField[]) => ({ context: { form: { guestInfoFields } } });
/**
 * Entries are stored as JSON, so a text comes back with its quotes around it.
 */
const stored = (field: string) => localStorage.getItem(`tessaly-guest-${field}`);

describe('the fields', () => {
  // prettier-ignore
  it.each<[FormField, string, string, string | undefined]>([
    [{ name: 'name', required: true }, 'Name', '', 'fill this in'],
    [{ name: 'name' }, 'Name', 'Chan, Mei', undefined],
    [{ name: 'name', regex: null }, 'Name', 'Chan, Mei', 'commas'],
    [{ name: 'name', regex: null }, 'Name', 'a'.repeat(51), 'short name'],
    [{ name: 'name', regex: '{"name":"^[^<]*$"}' }, 'Name', '<', 'angle brackets'],
    [{ name: 'name', regex: '^M' }, 'Name', 'Ann', 'right format'],
    [{ name: 'email' }, 'E-mail', 'mei@moon', 'name@example.com'],
    [{ name: 'phone' }, 'Phone', '9123', 'check the number'],
    [{ name: 'room', required: false }, 'Room', '', 'fill this in'],
  ])('%j: %s "%s" is answered with: %s', (field, label, text, sentence) => {
    // A name without a regex accepts the comma in "Chan, Mei", while a regex of null refuses it.
    // An empty room is refused although it is listed as not required.
    const view = openCheckout({ ...listing(field), settings: { maxCharName: 20 } }).chooseCard();
    // Silent until the guest has been in the field, even where an empty required one is already
    // invalid.
    expect(view.errors()).toEqual([]);
    view.type(label, text);
    expect(view.errors()).toEqual(sentence ? [expect.stringContaining(sentence)] : []);
    expect(view.payment.guestInputForm.valid).toBe(!sentence);
  });

  it('notices when the e-mail changes after it was repeated', () => {
    const view = openCheckout({ settings: { checkoutConfirmEmail: true } }).chooseCard();
    view.type('E-mail', 'ann@moon.example');
    view.type('Repeat', 'ann@moon.example');
    expect(view.payment.guestInputForm.valid).toBe(true);
    view.type('E-mail', 'anne@moon.example');
    // Nothing was typed in the second field again: a change of the first has to check it anew.
    expect(view.errors()).toEqual(['The two addresses differ.']);
    expect(view.payment.guestInputForm.valid).toBe(false);
  });

  it('gives the order the shown fields only', () => {
    const view = openCheckout(listing({ name: 'name' }, { name: 'email' })).chooseCard();
    view.type('Name', ' Ann ');
    expect(view.payment.getGuestInfo()).toEqual({ name: 'Ann', email: null, receipt: true });
  });

  it("follows the card holder's name only for a guest who has given none", () => {
    const checkout = openCheckout();
    const nameAfterTyping = (...holders: string[]) => {
      const view = checkout.chooseCard();
      for (const cardHolder of holders) {
        view.payment.cardHolder = cardHolder;
        view.set();
      }
      return view.input('Name').value;
    };
    // The field moves on from "A" to "Ann", so a name taken from the card does not yet count as
    // the guest's own.
    expect(nameAfterTyping('A', 'Ann')).toBe('Ann');
    // A new component starts with the kept "Ann", which counts as given, so "Bob" is ignored.
    expect(nameAfterTyping('Bob')).toBe('Ann');
  });

  it.each([
    ['takeaway', true],
    ['delivery', false],
  ])('of a %s waive the phone for a guest (%s), but not for a member', async (mode, isWaived) => {
    const needsPhone = listing({ name: 'phone', required: true });
    const settings = { guestPhoneOptional: true };
    const checkout = openCheckout({ ...needsPhone, mode, settings });
    const { payment } = checkout.chooseCard();
    expect(payment.guestInputForm.valid).toBe(isWaived);
    // Without a phone on the record nothing fills the field, so the invalid form shows that the
    // number is required again.
    await checkout.signIn({ ...MEI, phone: undefined });
    expect(payment.guestInputForm.valid).toBe(false);
  });
});

describe('what is kept', () => {
  it("lets a guest's entries survive their sign-in, and fills the rest from the member", async () => {
    const checkout = openCheckout();
    const view = checkout.chooseCard();
    view.type('Name', 'Ann');
    view.type('E-mail', 'no address');
    // The invalid address is not written to storage, yet it survives the sign-in below.
    expect([stored('name'), stored('email')]).toEqual(['"Ann"', null]);

    await checkout.signIn(MEI);
    expect(view.values()).toEqual(['Ann', '81234567', 'no address']);
    expect(view.payment.getGuestInfo().countryCode).toBe('+65');
  });

  it('keeps a number under the calling code with which it was entered', async () => {
    const checkout = openCheckout();
    const view = checkout.chooseCard();
    view.type('Phone', '91234567');
    await checkout.signIn(MEI);
    // Mei's own code is +65; taking it over would turn the guest's entry into another number.
    expect(view.payment.getGuestInfo()).toMatchObject({ countryCode: '+852', phone: '91234567' });
  });

  it.each([
    ['+65', '+65', '91234567'],
    // Stored without its code, as it once was.
    [null, '+852', '91234567'],
    ['+44', '+852', ''],
  ])('a stored number with the code %s starts as %s %s', (code, countryCode, phone) => {
    const checkout = openCheckout();
    // Stored before the card is chosen, since the starting values are read as the form is built.
    // With +44 the form falls back to +852 and drops the number rather than put it under a code
    // with which it was not entered.
    localStorage.setItem('tessaly-guest-phone', '"91234567"');
    if (code) localStorage.setItem('tessaly-guest-countryCode', JSON.stringify(code));
    const { guestInputForm } = checkout.chooseCard().payment;
    expect(guestInputForm.value).toMatchObject({ countryCode, phone });
  });

  it('leaves the next person nothing of a member who signs out', async () => {
    const checkout = openCheckout();
    await checkout.signIn(MEI);
    const view = checkout.chooseCard();
    checkout.requestsTo('pay/token')[0].flush({ data: [{ id: 1, gateway: 'stripe' }] });
    view.type('Phone', '89999999');
    expect(view.values()).toEqual(['Mei Chan', '89999999', 'mei@moon.example']);
    expect(view.payment.isValid()).toBe(true);

    await checkout.signOut();
    // The form is rebuilt during the sign-out, so the kept values must be gone before that, or
    // 89999999 would be filled in again.
    expect(view.values()).toEqual(['', '', '']);
    expect(view.all('[role=radio]')).toEqual([]);
    expect(view.payment).toMatchObject({ cardsToken: [], newCardOrSavedCard: 'new' });
    expect(view.payment.isValid()).toBe(false);
  });

  it('keeps no password', () => {
    const { payment } = openCheckout({ settings: { openQuickRegFeature: true } }).chooseCard();
    const passwords = { password: 'abc12345', confirm: 'abc12345', memberPassword: 'abc12345' };
    payment.guestInputForm.patchValue({ name: 'Ann', ...passwords });
    expect(TestBed.inject(OrderContext).guestInfoValues).toEqual({ name: 'Ann' });
  });
});

describe('quick registration', () => {
  const open = () => {
    const settings = { openQuickRegFeature: true };
    const checkout = openCheckout({ ...listing({ name: 'phone' }), settings });
    return { ...checkout, ...checkout.chooseCard() };
  };

  it('asks once about a number, and believes the newest answer only', () => {
    const { type, requestsTo, payment } = open();
    // The repeated number sends no second check; the changed one cancels the check under way,
    // which leaves two requests.
    for (const phone of ['91234567', '91234567', '91234568']) type('Phone', phone);
    const checks = requestsTo('login/check');
    expect(checks.map(({ cancelled }) => cancelled)).toEqual([true, false]);
    checks[1].flush({ data: { exist: { phone: true } } });
    expect([
      payment.quickRegistration.isRegistered(),
      payment.quickRegistration.isNeedToShowQuickRegCheckAlert(),
    ]).toEqual([true, true]);

    // A number that is no longer valid discards the answer, so 91234568 has to be asked about
    // again below.
    type('Phone', '9123');
    expect([
      payment.quickRegistration.isRegistered(),
      payment.quickRegistration.isNeedToShowQuickRegCheckAlert(),
    ]).toEqual([null, false]);
    type('Phone', '91234568');
    expect(requestsTo('login/check')).toHaveLength(1);
  });

  it.each([
    [true, 'memberPassword', 'quickRegLogin', 'username=91234567&password=abc12345&countryCode'],
    [
      false,
      'password',
      'quickRegNewMember',
      'password=abc12345&marketingBrand=true&phone=91234567',
    ],
  ] as const)('with isRegistered %s, the %s leads to %s', (isRegistered, control, flow, form) => {
    const { requestsTo, payment } = open();
    payment.guestInputForm.patchValue({ phone: '91234567', isRegistered });
    // Without a password there is nothing to register or log in with, so the flow is "skip"
    // whatever isRegistered says.
    expect(payment.quickRegistration.getQuickRegFlow()).toBe('skip');
    payment.guestInputForm.patchValue({ [control]: 'abc12345' });
    expect(payment.quickRegistration.getQuickRegFlow()).toBe(flow);
    payment.quickRegistration[flow]().subscribe();
    expect(requestsTo('type=')[0].request.body).toContain(form);
  });
});

it("completes a wallet member's profile from fields of its own, which are kept too", async () => {
  const checkout = openCheckout({ settings: { checkoutShowCompleteProfile: true } });
  await checkout.signIn({ ...MEI, alipayId: 'A', infoCompleted: false });
  const first = checkout.chooseCard();
  first.input('member profile').click();
  const { guestInputForm } = first.payment;
  guestInputForm.patchValue({ completeProfileName: ' May ', completeProfilePhone: '1' });
  expect(guestInputForm.hasError('phoneInvalid2')).toBe(true);
  guestInputForm.patchValue({ completeProfilePhone: '82222222' });

  const second = checkout.chooseCard();
  // Nothing is typed in the second component: the body shows that the profile fields were
  // restored, with the name trimmed.
  second.payment.quickRegistration.completeProfilePUT().subscribe();
  const [{ request }] = checkout.requestsTo('menu/member');
  expect(request.body).toBe('nickname=May&phone=82222222&countryCode=%2b65&email=');
  // The box was restored as ticked, so this click clears it and leaves the three ordinary fields.
  second.input('member profile').click();
  expect(second.values()).toHaveLength(3);
});
