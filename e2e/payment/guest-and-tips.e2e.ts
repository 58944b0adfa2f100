/*
 * Drives the checkout in a browser to test what a guest enters there: contact details, a card
 * number and a tip. Each journey first changes the demo backend's data, then opens the checkout,
 * because the page reads its settings from that backend. Results are checked on two sides: on the
 * page through locators, and in the records that the page has sent for pricing or for the order.
 * Helpers such as `typed`, `boxes` and `marked` read the page anew at each call, so `eventually`
 * can compare them until the page has caught up.
 */
import assert from 'node:assert/strict';
import type { Json } from '../../backend/records.ts';
import { item } from '../../backend/seeds/brand/writing.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  alertSays,
  amountIs,
  checkout,
  chooseMethod,
  goToCheckout,
  openCheckout,
  orderPageOpens,
  payButton,
  placeOrder,
  postedRecords,
  pressPayButton,
  pricedRecords,
} from '../steps/checkout.ts';
import { serveDemo, signInPage, TAKEAWAY } from '../steps/menu.ts';
import { dialogButton, focused, pageButton, textsOf } from '../steps/page.ts';
import { checkOutFeast } from '../steps/payment.ts';
import { CONFIGS } from './providers/provider-row.ts';

/**
 * Locators search the page at each use, so the same helper finds the new form after a change of
 * method or a reload.
 */
const contactForm = (visit: Visit) => checkout(visit).locator('app-guest-info');
const field = (visit: Visit, label: string) => contactForm(visit).getByLabel(label);
const typed = (visit: Visit) =>
  Promise.all(['Name', 'Phone number'].map((label) => field(visit, label).inputValue()));

journey(
  "a guest's details are checked, and outlast a change of method and a reload",
  async (visit) => {
    const { page, backend } = visit;
    const guestInfoFields = [{ name: 'name' }, { name: 'phone' }];
    // The guest later picks the second code, so a form that fell back to the first would be
    // noticed.
    const countryCodes = [{ code: '+852' }, { code: '+65' }];
    // This is the backend's own object, changed in place before the page opens and asks for it.
    const form = backend.world.init.context['form'] as Json;
    Object.assign(form, { guestInfoFields, countryCodes });
    await openCheckout(visit);

    await field(visit, 'Name').fill('Ann');
    await field(visit, 'Phone number').fill('9123');
    await field(visit, 'Phone number').blur();
    await contactForm(visit).getByRole('alert').getByText('check the number').waitFor();
    // The button only looks disabled. It can still be pressed, and a press leads to the field that
    // is wrong.
    await payButton(visit).and(page.locator('.btn-disabled')).waitFor();
    await assertAccessible(visit, 'app-guest-info');

    // With "9123" in the field, the press moves the focus there and posts no order.
    await pressPayButton(visit);
    await field(visit, 'Phone number').and(focused(visit)).waitFor();
    assert.deepEqual(postedRecords(visit), []);

    // A number that exists under the brand's own calling code, too.
    await field(visit, 'Calling code').selectOption('+65');
    await field(visit, 'Phone number').fill('91234567');
    // A handle keeps hold of this one element, where a locator would also match the form that
    // replaces it. Waiting for it to go makes sure that the values read next come from the new
    // method's form.
    const cashForm = await contactForm(visit).elementHandle();
    await chooseMethod(visit, 'GCash');
    await cashForm?.waitForElementState('hidden');
    await eventually(() => typed(visit), ['Ann', '91234567']);

    // Opening the menu by its address loads the application again, so the details must come from
    // storage.
    await visit.open(TAKEAWAY);
    await goToCheckout(visit);
    await eventually(() => typed(visit), ['Ann', '91234567']);
    await placeOrder(visit);
    await orderPageOpens(visit);
    const [{ username, countryCode, phone }] = postedRecords(visit);
    assert.deepEqual([username, countryCode, phone], ['Ann', '+65', '91234567']);

    // The sign-in page takes over the code and number of the order just placed.
    await pageButton(visit, 'Join in a minute and collect points').click();
    const number = ['Calling code', 'Phone number'].map((label) =>
      signInPage(visit).getByLabel(label),
    );
    await eventually(
      () => Promise.all(number.map((part) => part.inputValue())),
      ['+65', '91234567'],
    );
  },
);

// Cash stands beside the card, so the card's form appears through the guest's own choice.
journey('whoever chooses a card sees its form, and is led to what is refused', async (visit) => {
  const [cash, card] = ['cash/cash', 'mpgs/creditcard'].map((name) => CONFIGS.get(name) ?? {});
  await checkOutFeast(visit, [cash, card]);
  const cardNumber = visit.page.getByLabel('Card number');
  // Asks the browser what lies 9 pixels inside the field's top left corner. Outside the viewport
  // that is null, and `contains(null)` is false, so a field scrolled away and a field covered by
  // something else both count as out of view. Testing against the parent accepts whatever is laid
  // over the input within its own box.
  const isInView = () =>
    cardNumber.evaluate((input) => {
      const { left, top } = input.getBoundingClientRect();
      return input.parentElement?.contains(document.elementFromPoint(left + 9, top + 9));
    });
  await chooseMethod(visit, 'Credit card');
  await eventually(isInView, true);

  // Scrolls the field away first. Without the check for false, the last one could pass though the
  // refusal had moved nothing.
  await checkout(visit).locator('app-order-price-details').scrollIntoViewIfNeeded();
  await eventually(isInView, false);
  await placeOrder(visit);
  await alertSays(visit, 'Please check the card number.');
  await cardNumber.and(focused(visit)).waitFor();
  await eventually(isInView, true);
});

journey('a tip stays as it was chosen when the subtotal falls, and can be typed', async (visit) => {
  const { page } = visit;
  const tippingPolicy = {
    precision: 2,
    allowCustomTips: true,
    fixedAmounts: [5, 0, 2, 2],
    percentages: [150, 15],
  };
  serveDemo(visit, {
    items: [item('i1', 'Noodles', 24.5), item('i2', 'Egg', 4)],
    menu: { tippingPolicy, settings: { checkoutFlow: 'checkout' } },
  });
  await openCheckout(visit, { Noodles: 1, Egg: 2 }, '/order/store/5/mode/dinein?brandId=1');
  const tips = page.locator('app-tip-block');
  const boxes = () => textsOf(tips.locator('.choice-box'));
  const marked = () => textsOf(tips.getByRole('button', { pressed: true }));
  // Takes the latest pricing request, so read it after `amountIs` has seen the new total. It is
  // undefined before the first request.
  const pricedTip = () => pricedRecords(visit).at(-1)?.['tips'];

  // The zero becomes "No Tip", the amounts are sorted, the repeated 2 stays twice and 150% is not
  // offered. The subtotal is 24.5 + 2 × 4 = 32.5, and 15% of it is 4.875, shown as 4.88.
  await eventually(boxes, ['No Tip', '$ 2', '$ 2', '$ 5', '15% $ 4.88']);
  await tips.getByRole('button', { name: '15%' }).click();
  // 32.5 + 4.88 = 37.38.
  await amountIs(visit, '$ 37.38');
  assert.deepEqual([pricedTip(), await marked()], [4.88, ['15% $ 4.88']]);

  const lines = page.locator('app-checkout-cart-items');
  await lines.getByRole('button', { name: 'Edit' }).click();
  // One egg fewer brings the subtotal to 28.5.
  await lines.getByRole('button', { name: /less.*Egg/ }).click();
  await pressPayButton(visit);
  // The tip remains the amount chosen before: 28.5 + 4.88 = 33.38.
  await amountIs(visit, '$ 33.38');
  // The box now offers 15% of 28.5, which is 4.27. That differs from the 4.88 being paid, so no
  // box is marked.
  assert.deepEqual([pricedTip(), (await boxes()).at(-1), await marked()], [4.88, '15% $ 4.27', []]);

  await pageButton(visit, 'Add Custom Tip').click();
  await page.getByLabel('Tip Amount').fill('9');
  await dialogButton(visit, 'Clear').click();
  await page.getByRole('alert').getByText('Required').waitFor();
  await dialogButton(visit, 'cancel').click();
  await pageButton(visit, 'Add Custom Tip').click();
  // Three decimals are more than the policy's precision of 2, so Confirm stays disabled until 5.25
  // is typed.
  await page.getByLabel('Tip Amount').fill('5.255');
  await eventually(() => dialogButton(visit, 'Confirm').isDisabled(), true);
  await page.getByLabel('Tip Amount').fill('5.25');
  await assertAccessible(visit, 'app-input-custom-tip-dialog');
  await dialogButton(visit, 'Confirm').click();
  // The typed tip replaces the 4.88: 28.5 + 5.25 = 33.75.
  await amountIs(visit, '$ 33.75');
  assert.deepEqual(await marked(), ['Custom Tip - $ 5.25']);
});

journey('a tip stays in sight when a tablet is turned', async (visit) => {
  const { page } = visit;
  const turn = (width: number, height: number) => page.setViewportSize({ width, height });
  // Looks within one part of the page, so a tip block elsewhere cannot answer for it.
  const marked = (part: string) =>
    textsOf(page.locator(`${part} app-tip-block`).getByRole('button', { pressed: true }));
  const menu = { tippingPolicy: { fixedAmounts: [5] } };
  serveDemo(visit, { items: [item('i1', 'Noodles', 20)], menu });

  // The width is set before the checkout opens, so that it starts in the layout for a tablet on
  // its side.
  await turn(1024, 768);
  await openCheckout(visit, { Noodles: 1 });
  await pageButton(visit, '$ 5').click();
  await amountIs(visit, '$ 25');
  await turn(768, 1024);
  await eventually(() => marked('app-checkout-column'), ['$ 5']);

  // Opened upright, the page has no summary box that could take the breakdown over.
  await visit.open(TAKEAWAY);
  await goToCheckout(visit);
  // Opening the page again has dropped the tip of 5, and the total is the noodles' 20 alone.
  await amountIs(visit, '$ 20');
  await turn(1024, 768);
  await pageButton(visit, 'Continue ordering').waitFor();
  await eventually(() => marked('app-checkout-column'), ['No Tip']);
});
