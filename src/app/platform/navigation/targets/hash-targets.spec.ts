/*
 * Follows targets through the TargetService and compares the address at which the router comes to
 * rest. Menu items go through `navigateByUrl` together with the address of the tap, app links
 * through `processDeeplink` with their parameters. A result equal to the start means that the
 * target did nothing.
 */
import { TestBed } from '@angular/core/testing';
import { arrivalAt, routerAtRest, visit } from '@test/fakes/browser-history';
import { FakePhone } from '@test/fakes/fake-phone';
import { TargetService } from './target.service';

/**
 * Carries `confirmedMode=false` so that the rows can show this flag being dropped while spot, key
 * and mode travel on.
 */
const TABLE = '/order/store/5/mode/dinein?spot=3&key=k&confirmedMode=false';

describe('targets of menu items', () => {
  // prettier-ignore
  it.each([
    ['#home', '/home/brand/1', '/home/brand/1'],
    ['#home', TABLE, '/app/home/brand/1?spot=3&key=k&mode=dinein'],
    ['#login', '/a', '/a(modal:auth/login/brand/1)'],
    ['#crmHome', '/a', '/crm/brand/1/home'],
    ['#ordering', '/home/store/5?mode=dinein&spot=3', '/order/store/5/mode/dinein?spot=3&back=true'],
    ['#ordering', '/home/brand/1', '/home/brand/1(modal:directory/brand/1)?brandId=1&back=true'],
    ['#orderHistory', TABLE, '/order/brand/1/order-history?mode=dinein&spot=3&key=k&back=true'],
    ['#orderhistory', '/a', '/a'],
    ['modal:crm/brand/1/reward?x=1', '/a?confirmedStore=false', '/a(modal:crm/brand/1/reward)?x=1&back=true'],
    ['/app/news/brand/1', TABLE, '/app/news/brand/1?spot=3&key=k&back=true&mode=dinein'],
  ])('%s from %s', async (target, from, to) => {
    await visit(from);
    // The extra query shows up for plain paths and `modal:` targets. `#login` and `#home` end
    // without `back=true`, and the ordering targets set their own.
    TestBed.inject(TargetService).navigateByUrl(target, from, { back: true });
    expect(await routerAtRest()).toBe(to);
  });

  it('opens an outside link in the browser', async () => {
    const { phone } = await visit('/a', { phone: new FakePhone() });
    TestBed.inject(TargetService).navigateByUrl('https://news.example/');
    expect(phone.callsOf('browser.open')).toEqual([{ url: 'https://news.example/' }]);
  });
});

// `#rewards` stays at `/a` on the web because it has no web path. `constructor` must find nothing,
// although plain objects inherit a member of that name.
describe('targets of app links', () => {
  // prettier-ignore
  it.each([
    ['#rewards', { id: '4' }, 'app', '/app/rewards/brand/1?id=4'],
    ['#rewards', {}, 'web', '/a'],
    ['#membershipHub', {}, 'app', '/app/membership/brand/1/membershipHub'],
    ['#membershipHub', {}, 'web', '/crm/brand/1/membership/membershiphub'],
    ['#estamp', {}, 'app', '/app/estamps/brand/1'],
    ['#estamp', {}, 'web', '/crm/brand/1/estamps'],
    ['#referral', {}, 'app', '/app/membership/brand/1/referral'],
    ['#ordering', { storeId: '5', mode: 'takeaway' }, 'app', '/order/store/5/mode/takeaway?back=true'],
    ['#orderhistory', {}, 'app', '/order/brand/1/order-history?back=true'],
    ['#orderHistory', {}, 'app', '/a'],
    ['/queue', { x: '1' }, 'app', '/queue?x=1'],
    ['constructor', {}, 'app', '/a'],
  ])('%s with %j in channel %s', async (target, params, channel, to) => {
    // `/a` names no brand, so the brand pages take the 1 from the context.
    await visit('/a', { channel });
    TestBed.inject(TargetService).processDeeplink(target, params);
    expect(await routerAtRest()).toBe(to);
  });

  it('#orderhistory leaves the dialog of the ad behind', async () => {
    const { routing } = await visit('/a');
    routing.navigateModal('ad');
    await routerAtRest();
    TestBed.inject(TargetService).processDeeplink('#orderhistory');
    await arrivalAt('/order/brand/1/order-history?back=true');
    // One step back gives `/a` and not the address with the ad's dialog, so a returning guest does
    // not meet the ad again.
    routing.back();
    expect(await routerAtRest()).toBe('/a');
  });

  it.each([
    [null, '/a(modal:auth/login/brand/1)'],
    [{ guest: true }, '/a(modal:auth/login/brand/1)'],
    [{ guest: false, infoCompleted: true }, '/a'],
    [
      { guest: false },
      '/a(modal:directory/completeProfile)?completeProfilePopup=true&overlay=translucent',
    ],
  ])('#completeProfile for the member %j', async (member, to) => {
    const { bus } = await visit('/a');
    // The target reads the member from the context when it is followed, so the member has to be
    // set first.
    bus.next('member', member);
    TestBed.inject(TargetService).processDeeplink('#completeProfile');
    expect(await routerAtRest()).toBe(to);
  });
});
