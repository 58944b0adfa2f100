/*
 * Opens the verification page through the real router with its leave guard, and plays the verdicts
 * as window messages. The helper sets out from the checkout, so that there is a page to return to,
 * and leaves a posted order for the page to pick up. The tests check where the guest ends up, what
 * is cleared or told, and which address the frame gets.
 */
import { TestBed } from '@angular/core/testing';
import { ANY_ROUTE, routerAtRest, visit } from '@test/fakes/browser-history';
import { API, settle } from '@test/pages/app';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { CateringService } from '../../../engine/menu/catering.service';
import type { AlertAnswer } from '../../../ui/dialogs/dialog-data';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import type { DialogHandle } from '../../../ui/dialogs/late-dialog';
import { CanBackFromSecureVerifyGuard } from '../can-back-from-secure-verify.guard';
import { SecureVerifyPageComponent } from './secure-verify-page.component';

const canDeactivate = [CanBackFromSecureVerifyGuard];
const routes = [
  { path: 'verify', component: SecureVerifyPageComponent, canDeactivate },
  ...ANY_ROUTE,
];
const ISSUER = 'https://issuer.test/check';

/**
 * The posted answer must be set before the navigation, because the page reads it while it is being
 * constructed.
 */
async function openAfterPosting(query = '', state?: object) {
  const { router } = await visit('/checkout', { routes });
  const data = { id: 7, storeId: 5, type: 'catering' as const };
  TestBed.inject(OrderContext).responsePostedOrderJson = { data };
  await router.navigateByUrl(`/verify${query}`, { state });
  await settle();
  // `expect.fail` throws while there is no frame, which makes `waitFor` try again.
  return vi.waitFor(() => document.querySelector('iframe') ?? expect.fail('No frame'));
}

/**
 * Acts as a message posted from the origin of the API.
 */
const send = (data: string) => dispatchEvent(new MessageEvent('message', { data, origin: API }));

it('a verified catering order ends all that was chosen for it, and opens', async () => {
  await openAfterPosting('?back=true&groupId=2', { url: ISSUER });
  const catering = TestBed.inject(CateringService);
  const directory = TestBed.inject(DirectoryContext);
  // These values differ from the expected end state, so the test can see them being reset.
  Object.assign(catering, { distributeMethod: 'delivery', deliveryAddress: { id: 1 } });
  directory.state = { mode: 'catering', storeId: 5 };

  send('success');
  // A second verdict must not undo the first: the route still ends at the order. Of the query,
  // `groupId` is kept and `back` is dropped.
  send('failed');
  expect(await routerAtRest()).toBe('/order/store/5/order/7?groupId=2');
  expect([catering.distributeMethod, catering.deliveryAddress]).toEqual(['takeaway', undefined]);
  expect(directory.state?.storeId).toBeUndefined();
  expect(TestBed.inject(OrderContext).completedOrder?.id).toBe(7);
});

it('a declined payment leads back and is told, whatever comes after the verdict', async () => {
  await openAfterPosting('', { url: ISSUER });
  const alert = vi.spyOn(TestBed.inject(DialogService), 'showAlert');
  send('failed');
  // The late success must not finish the order, so `completedOrder` stays empty.
  send('success');
  expect(await routerAtRest()).toBe('/checkout');
  await vi.waitFor(() =>
    expect(alert).toHaveBeenCalledExactlyOnceWith('Payment failed', expect.any(String)),
  );
  expect(TestBed.inject(OrderContext).completedOrder).toBeFalsy();
});

// Without a reply the question stays open until the verdict closes it.
it.each([
  ['agrees', 'confirm', '/checkout'],
  ['stays', 'cancel', '/verify'],
  ['is overtaken by the verdict', undefined, '/order/store/5/order/7'],
] as const)('a guest who steps back is asked, and %s', async (_, reply, end) => {
  await openAfterPosting('', { url: ISSUER });
  const question = vi
    .spyOn(TestBed.inject(DialogService), 'showAlert')
    .mockImplementation((_title, _message, onAnswer) => {
      // Answers only after the handle has been returned. The page stores the handle and clears it
      // on the answer, so an immediate answer would leave a closed question stored.
      if (reply) queueMicrotask(() => onAnswer?.(reply));
      // Closing passes its answer on to the page, so the pending decision to leave is settled.
      // Without an answer it counts as staying, and the step back is refused while the page goes
      // on to the order.
      return { close: (answer: AlertAnswer) => onAnswer?.(answer) } as DialogHandle;
    });
  history.back();
  await vi.waitFor(() => expect(question).toHaveBeenCalledOnce());
  if (!reply) send('success');
  expect(await routerAtRest()).toBe(end);
});

// An empty last column means that the frame gets no address. Only an https address from the
// history state is shown; one in the query is ignored.
it.each([
  ['the history state', '', { url: ISSUER }, ISSUER],
  ['the history state, without https', '', { url: 'http://issuer.test' }, ''],
  ['a link', '?url=https://x.example', undefined, ''],
])('an address from %s', async (_, query, state, shown) => {
  expect((await openAfterPosting(query, state)).src).toBe(shown);
});
