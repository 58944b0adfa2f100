/** A press counts for what the guest has seen, however quick the fingers and however busy the phone. */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import { STRIPE_CARD } from '../../backend/payments/gateways/cards.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  checkoutIsReady,
  haveSavedCart,
  orderPageOpens,
  payButton,
  postedRecords,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { chooseAmount, topUp, WALLET } from '../steps/ewallet.ts';
import { beSignedIn } from '../steps/member.ts';
import { cartButton, openMenu, TABLE } from '../steps/menu.ts';
import { pageButton } from '../steps/page.ts';

/** Between the two presses of an impatient guest, in seconds. */
const PAUSE = 0.5;

/**
 * Presses the button, and the same spot again as soon as the next one shows. Answers a further press.
 * On a busy machine the second press may take a while: it bears the time at which a guest's would have
 * come, and the first moment of that button is drawn out.
 */
async function pressTwice(button: Locator, next: Locator): Promise<() => Promise<void>> {
  const page = button.page();
  const browser = await page.context().newCDPSession(page);
  // A press right after the button's coming would not count either.
  await button.click({ trial: true });
  const box = (await button.boundingBox())!;
  const spot = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  const hasTouch = await page.evaluate(() => navigator.maxTouchPoints > 0);
  const press = async (timestamp = Date.now() / 1000) => {
    if (!hasTouch) return page.mouse.click(spot.x, spot.y);
    const touch = (type: 'touchStart' | 'touchEnd', touchPoints: (typeof spot)[]) =>
      browser.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp });
    await touch('touchStart', [spot]);
    await touch('touchEnd', []);
  };
  await browser.send('Animation.enable');
  await browser.send('Animation.setPlaybackRate', { playbackRate: 0.01 });
  const first = Date.now() / 1000;
  await press(first);
  await next.waitFor();
  await press(first + PAUSE);
  await browser.send('Animation.setPlaybackRate', { playbackRate: 1 });
  return press;
}

const TOUCH = { hasTouch: true, isMobile: true };

for (const [pointer, options] of Object.entries({ finger: TOUCH, mouse: {} })) {
  journey(
    `a ${pointer} that presses "Confirm" twice does not place a table’s order; one that goes on does`,
    async (visit) => {
      await haveSavedCart(visit, TWO_CURRIES, TABLE);
      await openMenu(visit, TABLE);
      const press = await pressTwice(cartButton(visit), payButton(visit));
      await checkoutIsReady(visit);
      await visit.settled();
      assert.deepEqual(postedRecords(visit), []);

      await eventually(async () => {
        await press();
        return postedRecords(visit).length;
      }, 1);
      await orderPageOpens(visit);
    },
    options,
  );
}

journey('a press that a busy device hands over late does not place the order', async (visit) => {
  const { page } = visit;
  const { promise: isBusy, resolve } = Promise.withResolvers<void>();
  await haveSavedCart(visit, TWO_CURRIES, TABLE);
  await openMenu(visit, TABLE);
  await page.exposeFunction('tellBusy', resolve);
  await page.evaluate(() => {
    const keepBusy = () => {
      (globalThis as unknown as { tellBusy(): void }).tellBusy();
      const end = performance.now() + 2_500;
      while (performance.now() < end);
    };
    // Once the button has been drawn.
    const follow = ({ animationName }: AnimationEvent) => {
      if (animationName !== 'unseen') return;
      document.removeEventListener('animationstart', follow);
      requestAnimationFrame(() => setTimeout(keepBusy));
    };
    document.addEventListener('animationstart', follow);
  });
  const mouse = await page.context().newCDPSession(page);
  const { x, y, width, height } = (await cartButton(visit).boundingBox())!;
  const spot = { x: x + width / 2, y: y + height / 2, button: 'left', clickCount: 1 } as const;
  await cartButton(visit).click();
  await isBusy;
  // Both at once: the page answers the first only when it is no longer busy.
  await Promise.all([
    mouse.send('Input.dispatchMouseEvent', { type: 'mousePressed', ...spot }),
    mouse.send('Input.dispatchMouseEvent', { type: 'mouseReleased', ...spot }),
  ]);
  await checkoutIsReady(visit);
  await visit.settled();
  assert.deepEqual(postedRecords(visit), []);
});

journey(
  'who presses "Top up" twice still reads what became of the money',
  async (visit: Visit) => {
    const { page, backend } = visit;
    const result = page.locator('app-ewallet-top-up-status-page');
    backend.world.init.context['payments'] = [{ id: 4, ...STRIPE_CARD }];
    await beSignedIn(visit);
    await visit.open(`${WALLET}/details`);
    await pageButton(visit, 'Top up').click();
    await chooseAmount(visit, '$ 500');
    const goOn = result.getByRole('button', { name: 'Continue' });
    await pressTwice(topUp(visit), goOn);
    await visit.settled();
    await result.getByText('HKD $ 760').waitFor();

    await goOn.click();
    await result.waitFor({ state: 'detached' });
  },
  TOUCH,
);
