/*
 * Checks sign-in by member ID through three submits: an empty ID, an unknown one and a valid one.
 * The first two must end in an alert without starting an order, and the last must start it.
 */
import { TestBed } from '@angular/core/testing';
import { openMemberPage } from '@test/pages/member-page';
import { OrderNowService } from '../../../platform/navigation/targets/order-now.service';
import { OlvaneLoginPageComponent } from './olvane-login-page.component';

it('signs in by the member ID alone, and goes on to the order', async () => {
  const { backend, type, tap, nextAlert } = await openMemberPage(OlvaneLoginPageComponent, {
    programme: 'member-id',
    context: { brandId: 7, groupId: 3, group: { id: 3 }, country: 'HK' },
    brand: { id: 7 },
  });
  // Replaced so that no real order begins, which also lets the test see when the page has left.
  const order = vi.spyOn(TestBed.inject(OrderNowService), 'orderNowHandle').mockReturnValue();
  tap('Sign in');
  expect(await nextAlert()).toMatch('You are not signed in');
  type('A101');
  tap('Sign in');
  expect(await nextAlert()).toMatch('You are not signed in');
  expect(order).not.toHaveBeenCalled();

  type('A100');
  tap('Sign in');
  await vi.waitUntil(() => order.mock.calls.length);
  // Neither the opener nor the address names a store here, so storeMode is false.
  expect(order.mock.calls[0]?.[0]).toMatchObject({ storeMode: false });
  // Compares the whole list in order, which shows that the empty ID was sent as well and that
  // nothing was sent twice.
  expect(backend.requestsTo('crm/login').map(({ params }) => params)).toEqual(
    ['', 'A101', 'A100'].map((code) => ({
      code,
      type: 'code',
      brandId: '7',
      groupId: '3',
      country: 'HK',
      locale: 'en',
    })),
  );
});
