/*
 * Drives the e-stamp choice and the confirmation pages against a test backend. Two tests get to a
 * confirmation by writing a choice straight into PointShareService, and one fills in the form.
 * Together they hold that a choice is handed over once, that a refused gift can be sent again, and
 * that `shareSuccess` is published once, whether the screen closes after the answer or before it.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { settle } from '@test/pages/app';
import { openMemberPage } from '@test/pages/member-page';
import { render } from '@test/render';
import { members } from '../../../../../../../backend/seeds/members/members';
import { MainContext } from '../../../../../core/context/main-context';
import { RoutingService } from '../../../../../platform/navigation/routing.service';
import { PointShareDetailComponent } from '../point-share-detail.component';
import { PointShareService } from '../point-share.service';
import { ShareEstampDetailComponent } from '../share-estamp-detail.component';
import { ShareEstampComponent } from '../share-estamp.component';

/**
 * The order of the seeds matters: these tests count on 18 e-stamps for the first member and on
 * none for the second.
 */
const [mei, sam] = members;

it('without e-stamps there is nothing to choose', async () => {
  const { texts } = await openMemberPage(ShareEstampComponent, { member: sam });
  await vi.waitUntil(() => texts('h3').length);
  expect(texts('h3, h3 ~ p')).toEqual([
    'No e-stamps yet',
    'Your next order brings the first ones.',
    'Then you can share them with friends.',
  ]);
  // The texts of `ESTAMPS.choice.nothing` stand in place of the form, not above it.
  expect(texts('form')).toEqual([]);
});

it('outside the app, a gift is confirmed on a page of its own, and once only', async () => {
  // A copy, so that whatever the gift does to the member stays out of the seeds that the other
  // tests share.
  const choice = await openMemberPage(ShareEstampComponent, { member: structuredClone(mei) });
  const { backend, texts, tap, type, nextAlert } = choice;
  await vi.waitUntil(() => texts('form').length);
  type('7', '55120102');
  tap('Next');
  await settle();
  expect(TestBed.inject(Router).url).toContain(
    'modal:crm/brand/1/membership/share-estamp-detail)?back=true&disableClose=true',
  );

  const confirmation = render(ShareEstampDetailComponent);
  // The form's choice has reached the page through the service: 18 - 7 = 11.
  expect(confirmation.texts('dd')).toEqual(['+852 55120102', '18', '-7', '11']);
  // The first attempt is refused. That leaves `stage` at 0, so the second tap below sends the same
  // gift.
  backend.faults.fail('estamp.json', { status: 401, message: 'Please sign in again.' });
  confirmation.tap('Give now');
  expect(await nextAlert()).toBe('We could not give it: Please sign in again.');

  const published = vi.fn();
  TestBed.inject(MainContext).listen('shareSuccess').subscribe(published);
  // Drops whatever the listener got on subscribing, so that only calls made after this point
  // count.
  published.mockClear();
  confirmation.tap('Give now');
  await vi.waitUntil(() => confirmation.texts('h1').length);
  // The country code goes out without the "+" that PointShare keeps, and the amount travels as a
  // string.
  expect(backend.requests.at(-1)?.params).toMatchObject({
    action: 'transfer',
    campaignId: 'moon-kitchen',
    countryCode: '852',
    phone: '55120102',
    targetAudience: '55120102',
    targetType: '0',
    transferQty: '7',
  });
  // Success alone has only set `stage` to 1; closing the screen is what publishes.
  confirmation.destroy();
  await settle();
  expect(published.mock.calls).toEqual([[false]]);
});

it('a confirmation without a choice leaves, and the choice is handed over once', async () => {
  const leave = vi.fn();
  const { texts } = await openMemberPage(ShareEstampComponent, { member: structuredClone(mei) });
  await vi.waitUntil(() => texts('form').length);
  vi.spyOn(TestBed.inject(RoutingService), 'leave').mockImplementation(leave);
  const choice = { countryCode: '+852', phone: '55120102', points: 120, pointShared: 25 };
  // Stands in for the choice screen: the confirmation reads nothing but these fields.
  Object.assign(TestBed.inject(PointShareService), choice);
  expect(render(PointShareDetailComponent).texts('dd')).toHaveLength(4);
  expect(leave).not.toHaveBeenCalled();
  // The first confirmation emptied the service, so `take` now finds no `pointShared` and returns
  // undefined. The screen shows neither amounts nor a button, and ngOnInit leaves.
  expect(render(PointShareDetailComponent).texts('dd, button')).toEqual([]);
  expect(leave).toHaveBeenCalledOnce();
});

it('tells the list of e-stamps, too, when a step back has closed the screen meanwhile', async () => {
  const member = structuredClone(mei);
  const { backend, texts } = await openMemberPage(ShareEstampComponent, { member });
  await vi.waitUntil(() => texts('form').length);
  const choice = { countryCode: '+852', phone: '55120102', points: 18, pointShared: 3 };
  Object.assign(TestBed.inject(PointShareService), choice);
  const confirmation = render(ShareEstampDetailComponent);
  const published = vi.fn();
  TestBed.inject(MainContext).listen('shareSuccess').subscribe(published);
  published.mockClear();

  // Holds the answer back until the screen is gone. ngOnDestroy then finds `stage` 0 and stays
  // silent, so the one call expected below must come from `taken`.
  const release = backend.faults.hold('estamp.json');
  confirmation.tap('Give now');
  confirmation.destroy();
  release();
  await vi.waitUntil(() => published.mock.calls.length);
  expect(published.mock.calls).toEqual([[false]]);
});
