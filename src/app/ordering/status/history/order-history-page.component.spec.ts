/*
 * Drives the order history page against a faked back end and checks what it holds and shows when
 * the member leaves, an answer is unusable or the store is loaded. The tests about a member share
 * a helper that signs in, renders the page and hands out its requests. The last one opens the page
 * by its address instead, since it needs the parameters of a table.
 */
import { TestBed } from '@angular/core/testing';
import { visit } from '@test/fakes/browser-history';
import { settle, setUpApp } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { dailyHours, storeJson } from '@test/records/store';
import { render } from '@test/render';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { OrderContext } from '../../../core/context/order/order-context';
import { OrderHistoryPageComponent } from './order-history-page.component';

async function openAsMember() {
  const { http } = setUpApp();
  signInMei();
  await settle();
  const page = render(OrderHistoryPageComponent);
  // expectOne throws while no request matches, so waitFor repeats it until the page has asked. A
  // match is taken off the open requests, which lets a second call wait for the next load.
  const nextRequest = () =>
    vi.waitFor(() => http.expectOne(({ url }) => url.includes('history.json')));
  return { page, nextRequest, signOut: () => void TestBed.inject(MemberContextManager).signOut() };
}

const order = { id: 7, orderNo: '7', type: 'takeaway', username: 'Mei Chan' };

it("forgets a member's orders at the sign-out, before the next list has come", async () => {
  const { page, nextRequest, signOut } = await openAsMember();
  (await nextRequest()).flush({ data: [order] });
  expect(page.texts('app-order-card')).toEqual([expect.stringContaining('Mei Chan')]);

  signOut();
  // This is the load that the sign-out sets off. Letting it fail shows that the old orders went
  // because they were cleared, not because a new list replaced them.
  (await nextRequest()).error(new ProgressEvent('error'));
  expect(page.component['list'].orders).toBeUndefined();
  expect(page.texts('[role=alert]')).toEqual(['Your orders could not be loaded']);
});

it('does not show an answer that was on its way when the member left', async () => {
  const { page, nextRequest, signOut } = await openAsMember();
  const members = await nextRequest();
  signOut();
  members.flush({ data: [order] });
  expect(page.all('app-order-card')).toEqual([]);
});

it('takes an answer that is no list for a failure', async () => {
  const { page, nextRequest } = await openAsMember();
  // The answer arrives without an HTTP error but holds an object where a list is due.
  // LiveOrderList.ask throws on it, so the load ends as a failed one.
  (await nextRequest()).flush({ data: { id: 7 } });
  expect(page.texts('[role=alert]')).toHaveLength(1);
});

it('leaves the menu page only what can be ordered now, when it loads the store', async () => {
  // Noon lies outside the breakfast hours of 07:00 to 10:00, so only the drinks, which name no
  // openings, are left.
  vi.setSystemTime('2026-01-05T12:00:00+08:00');
  const routes = [{ path: 'history', component: OrderHistoryPageComponent }];
  const { http } = await visit('/history?mode=byod&spot=12&storeId=5', { routes });
  const sent = (path: string) => vi.waitFor(() => http.expectOne(({ url }) => url.includes(path)));
  const categories = [
    { id: 'breakfast', items: [{ id: 'egg' }], openings: dailyHours('07:00', '10:00') },
    { id: 'drinks', items: [{ id: 'tea' }] },
  ];
  (await sent('/menu/store/')).flush({ data: storeJson({ categories }) });
  (await sent('session.json')).flush({ data: {} });
  expect(TestBed.inject(OrderContext).availableCategories?.map(({ id }) => id)).toEqual(['drinks']);
});
