/*
 * Opens the reorder page as a signed-in member and follows its requests for past orders through
 * two changes of language. The test answers requests by hand, so it can leave one open while the
 * next goes out.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { visit } from '@test/fakes/browser-history';
import { settle } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { words } from '@test/render';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { ReorderPageComponent } from './reorder-page.component';

const routes = [
  { path: '', children: [] },
  { path: 'reorder', component: ReorderPageComponent, data: { variant: 'member-area' } },
];

function cards(): string[] {
  // Renders first, so that the cards read belong to the present state.
  TestBed.inject(ApplicationRef).tick();
  return [...document.querySelectorAll('app-recent-order-card header b')].map(words);
}

it("asks for the member area's orders, and again in each new language; the last asked counts", async () => {
  const { http, router } = await visit('/', { routes });
  signInMei();
  await settle();
  await router.navigateByUrl('/reorder');
  // expectOne throws until the request is out, so waitFor keeps trying.
  const nextRequest = () =>
    vi.waitFor(() => http.expectOne(({ url }) => url.includes('history.json')));

  const first = await nextRequest();
  expect(decodeURIComponent(first.request.urlWithParams)).toMatch(
    /type=takeaway,delivery,dinein&groupId=\d+&locale=en&limit=50&since=\d+/,
  );
  first.flush({ data: [{ id: 1, orderNo: '1', type: 'dinein' }] });
  expect(cards()).toEqual(['#1']);

  TestBed.inject(SubscribeService).next('language', 'zh');
  const overtaken = await nextRequest();
  // The cards in the old language are gone before the new answer arrives.
  expect(cards()).toEqual([]);
  TestBed.inject(SubscribeService).next('language', 'th');
  const last = await nextRequest();
  // The zh request was never answered; asking for th cancels it, so a late answer cannot replace
  // the newer list.
  expect([overtaken.cancelled, last.request.urlWithParams]).toEqual([
    true,
    expect.stringContaining('locale=th'),
  ]);
});
