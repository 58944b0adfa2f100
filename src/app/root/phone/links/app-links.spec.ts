/*
 * Runs the whole root of the app on a fake phone and checks where links lead that reach it from
 * outside. They come in two ways: the phone opens the app with an address, or the app returns to
 * the front and reads the clipboard. `start` sets up the app and its switches, and a test then
 * looks at the router's address, the paths handed to the container, the alert, or the calls to a
 * spied service. Time moves only as far as a test lets it pass, so the waits decide what can be
 * seen.
 */
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { alertText, pass, startRoot } from '@test/pages/root';
import { signInMei } from '@test/records/member';
import { MemberContext } from '../../../core/context/member/member-context';
import { TargetService } from '../../../platform/navigation/targets/target.service';
import { DownloadAppLink } from './download-app-link';

const SITE = 'https://order.example';
/**
 * Where the app stands before a link. Ending here means that the link opened no page, or has not
 * done so yet.
 */
const HOME = '/app/home/brand/1';

/**
 * By default the brand orders in the container, page links are on, and the ordering domain is the
 * host of `SITE`.
 */
async function start({ pageLinks = true, domain = 'order.example', container = true } = {}) {
  const app = await startRoot({
    phone: new FakePhone(),
    local: { 'tessaly_com.example.demo_country': 'HK' },
    context: { domain: { name: domain } },
    settings: {
      app: { useSdkForOrderingInApp: container, enabledUniversalLinkFeature: pageLinks },
    },
  });
  // The wait must outlast a link that has a dialog to close first: that one arrives between 3400
  // and 3600.
  const follow = (link: string) => {
    app.phoneApp.onAppUrlOpen(link);
    return pass(4000);
  };
  /** The paths that were opened in the container. */
  const opened = () =>
    (app.phone.callsOf('core.openBrowser') as { url: string }[]).map(({ url }) =>
      url.replace(SITE, '').replace(/.locale=en$/, ''),
    );
  return { ...app, follow, opened };
}

describe('app links', () => {
  // Values must keep their escapes on the way. `A%26sid%3D1` stays one spot named "A&sid=1";
  // decoded too early, it would add a parameter `sid`. A mode with slashes stays a single path
  // segment, while a store id with slashes opens nothing. A link without a mode goes to the
  // store's home with `mode=byod`.
  it.each([
    ['/x/store/5?spot=12&key=K', '/home/store/5?spot=12&key=K&mode=byod&storeId=5'],
    ['/x?storeId=5&mode=dinein&spot=1&key=K', '/order/store/5/mode/dinein?spot=1&key=K&brandId=1'],
    ['/order/store/5/mode/takeaway?bId=2', '/order/store/5/mode/takeaway?brandId=2'],
    [
      '/store/5?spot=A%26sid%3D1&key=50%25',
      '/home/store/5?spot=A%26sid%3D1&key=50%25&mode=byod&storeId=5',
    ],
    ['/store/5?spot=Bar+1&key=%2B', '/home/store/5?spot=Bar%201&key=%2B&mode=byod&storeId=5'],
    ['/store/5?mode=..%2F..%2Fcrm', '/order/store/5/mode/..%2F..%2Fcrm'],
    ['/x?storeId=5%2F..%2Fcrm&mode=takeaway', undefined],
  ])('%s opens %s in the container', async (link, target) => {
    const { follow, opened } = await start({ pageLinks: false });
    await follow(`https://scan.example${link}`);
    // Where nothing was opened the list is empty, so its first entry is the `undefined` of the
    // last row.
    expect(opened()[0]).toBe(target);
  });

  // These open in the app itself although the container is on. Foreign parameters such as `x=1`
  // are dropped, and `#login` becomes a dialog over the home page.
  it.each([
    [`${SITE}/queue/store/5`, '/queue/store/5?brandId=1&back=true'],
    ['rondivov4://order/store/5/order/A9?x=1', '/order/store/5/order/A9?back=true'],
    ['halfmoon://order/store/5/order/A9?x=1', '/order/store/5/order/A9?back=true'],
    [`${SITE}/?topage=%23login`, `${HOME}(modal:auth/login/brand/1)`],
    [`${SITE}/?topage=%23rewards`, '/app/rewards/brand/1'],
    ['rondivov4://page/unknown', HOME],
  ])('%s leads to %s', async (link, address) => {
    const { follow, router } = await start();
    await follow(link);
    expect(router.url).toBe(address);
  });

  // The same targets as in the container, but reached by the router and with `back=true` added.
  it.each([
    ['/store/5?spot=A%261&key=K', '/home/store/5?spot=A%261&key=K&mode=byod&storeId=5&back=true'],
    ['/store/5?mode=takeaway', '/order/store/5/mode/takeaway?back=true'],
  ])('%s opens %s by itself where there is no container', async (link, address) => {
    const { follow, router, opened } = await start({ container: false });
    await follow(SITE + link);
    expect([router.url, opened()]).toEqual([address, []]);
  });

  it('closes an open dialog first', async () => {
    const { phoneApp, routing, router } = await start();
    routing.goLogin();
    await pass();
    // Sent directly, since `follow` would let too much time pass to see the state in between.
    phoneApp.onAppUrlOpen(`${SITE}/queue/store/5`);
    await pass(3400);
    // The dialog's part is gone from the address, but the queue has not opened yet.
    expect(router.url).toBe(HOME);
    await pass(200);
    expect(router.url).toContain('/queue/store/5');
  });

  it("does not open another region's queue", async () => {
    const { follow, router } = await start();
    await follow(`${SITE}/queue/store/5?brandId=2`);
    expect([router.url, alertText()]).toEqual([HOME, expect.stringContaining('another region')]);
  });

  it.each([true, false])(
    'follows a page target when that is switched on: %s',
    async (pageLinks) => {
      const { follow } = await start({ pageLinks });
      // Replaced, so that only the call is checked and no target is really opened.
      const processDeeplink = vi
        .spyOn(TestBed.inject(TargetService), 'processDeeplink')
        .mockReturnValue();
      const toappparams = 'addItemId=3&auto=true';
      await follow(`${SITE}/brand/1?toapp=%23ordering&back=true&toappparams=${btoa(toappparams)}`);

      // `brandId` comes from the path. The decoded `toappparams` are passed on whole and also one
      // by one: `addItemId` stays the text "3", while `auto` becomes a boolean. The link's own
      // `back` is not passed on.
      const params = { brandId: '1', toappparams, addItemId: '3', auto: true };
      expect(processDeeplink.mock.calls).toEqual(pageLinks ? [['#ordering', params]] : []);
    },
  );

  it('makes a deep link of a table link where the brand has no ordering domain', async () => {
    const { follow } = await start({ domain: '' });
    const processDeeplink = vi
      .spyOn(TestBed.inject(TargetService), 'processDeeplink')
      .mockReturnValue();
    const link = `${SITE}/store/5?spot=12&key=K`;
    await follow(link);
    expect(processDeeplink).toHaveBeenCalledWith('#ordering', {
      storeId: '5',
      spot: '12',
      key: 'K',
    });
  });
});

describe('coupon links', () => {
  const link = `${SITE}/?processcode=true&addCouponCode=TEA`;

  it('ask a guest to sign in', async () => {
    const { follow, http } = await start();
    await follow(link);
    expect(alertText()).toContain('Sign in to get your reward');
    // The code must not be sent before the guest has signed in.
    http.expectNone(({ url }) => url.includes('offer.json'));
  });

  // An empty list counts as a refusal although the status is 200, just like a 410. Other failures
  // show their status.
  it.each([
    [200, [{ id: 1 }], 'The reward is yours!'],
    [200, [], 'Invalid code'],
    [410, null, 'Invalid code'],
    [500, null, '500'],
  ])('tell a member of the answer %i %j', async (status, data, text) => {
    const { follow, answer, dialogs } = await start();
    signInMei({ membership: { id: 70 } });
    await follow(link);
    await answer('offer.json', { data }, status);

    expect(alertText()).toContain(text);
    // The loader must be gone after a failure too, or it would cover the alert.
    expect(dialogs.superLoader).toBeUndefined();
  });
});

describe('the clipboard, when the app comes to the front', () => {
  // Ends in an open `brandId=`, to which the tests add 1 for the app's own brand or 2 for another.
  const link = `${SITE}/order/store/5/mode/byod?spot=12&key=K&rdvohkdownloadapp=true&brandId=`;
  const menu = '/order/store/5/mode/byod?spot=12&key=K&brandId=1';

  async function returnWith(value: string) {
    const app = await start();
    // The answer has to be in place before the event, which makes the app read the clipboard.
    app.phone.answer('core.readClipboard', { value }).emit('appStateChange', { isActive: true });
    await pass(2000);
    return app;
  }

  // A link of another brand is written over as well, though it only brings a warning. Text that is
  // no such link must stay as the guest copied it.
  it.each([
    [`${link}1`, [menu], false, [{ string: '' }]],
    [`${link}2`, [], true, [{ string: '' }]],
    ['Your code is 482913', [], false, []],
  ])('holds %s: opens %j, warns: %s, writes %j', async (text, targets, warns, written) => {
    const { phone, opened } = await returnWith(text);
    expect([opened(), !!alertText()]).toEqual([targets, warns]);
    expect(phone.callsOf('clipboard.write')).toEqual(written);
  });

  it('keeps a link for members waiting until after sign-in', async () => {
    const { router, opened } = await returnWith(`${link}1&requireMember=true`);
    expect([router.url, opened()]).toEqual([`${HOME}(modal:auth/login/brand/1)`, []]);
    // Stands in for a finished sign-in. If no handler had been left, nothing would open and the
    // next line would fail.
    MemberContext.LoginHandler?.();
    expect(opened()).toEqual([menu]);
  });

  it('is left alone while an app link is waiting', async () => {
    const { phoneApp, phone } = await start();
    phone.answer('core.readClipboard', { value: `${link}1` });
    // No time passes after this, so the link is still waiting when the clipboard is handled.
    // Otherwise this clipboard text would lead to a write, as in the table above.
    phoneApp.onAppUrlOpen(`${SITE}/queue/store/5`);
    await TestBed.inject(DownloadAppLink).handleReadClipboard();
    expect(phone.callsOf('clipboard.write')).toEqual([]);
  });
});
