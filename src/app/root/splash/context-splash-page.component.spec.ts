/*
 * Drives the splash page through the whole root view, with a fake phone and hand-given answers to
 * the init request. The answer helper also resolves to the address that was asked for, so one call
 * both feeds the page and shows its request. Covered are that address, the log switch, the choice
 * of a region and the error texts.
 */
import { FakePhone } from '@test/fakes/fake-phone';
import { createRoot, tap } from '@test/pages/root';
import { initDocument } from '@test/records/init-document';
import { BUILD_SETTINGS } from '../../util/build-settings';

const REGION_KEY = 'tessaly_com.example.demo_country';
const FIELDS = 'fields=form,config,crm,agreements,ads,campaigns,discounts,featuredItems';

describe('the splash page', () => {
  // MO is stored under the demo app's key in each row, yet the web rows must still ask for HK.
  it.each([
    ['android', 'app', 'country=MO', 'androidAppId=com.example.demo&platform=android'],
    ['ios', 'app', 'country=MO', 'iosAppId=com.example.demo&platform=ios'],
    ['web', 'app', 'country=HK', 'brandId=1'],
    ['web', 'miniapp', 'country=HK', 'brandId=1'],
  ] as const)(
    'asks for the document of %s, channel %s',
    async (platform, channel, country, who) => {
      if (channel === 'miniapp')
        vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('MiniProgram');
      const phone = new FakePhone(platform);
      const { answer } = await createRoot({ phone, local: { [REGION_KEY]: 'MO' } });

      // The time stamp differs from run to run, so it is cut off and checked by its form only; the
      // rest must match exactly, order included.
      const [address, stamp] = (await answer('init.json', initDocument())).split('&t=');

      const query = `locale=multi&v=4&channel=${channel}&${country}&${FIELDS}&${who}`;
      expect(address).toBe(`/api/v1/asset/init.json?${query}`);
      expect(stamp).toMatch(/^\d{13}$/);
    },
  );

  // The web row expects no call at all: checkLog asks isNative before it looks at the id.
  it.each([
    ['ios', BUILD_SETTINGS.sdkTestAppId, ['on']],
    ['ios', 'com.example.demo', ['off']],
    ['web', BUILD_SETTINGS.sdkTestAppId, []],
  ] as const)('on %s, in the app %s, switches logging %j', async (platform, id, expected) => {
    const switched: string[] = [];
    vi.stubGlobal('enableLog', () => switched.push('on'));
    vi.stubGlobal('disableLog', () => switched.push('off'));
    await createRoot({ phone: new FakePhone(platform).answer('app.getInfo', { id }) });
    expect(switched).toEqual(expected);
  });

  it('lets a new phone app pick its region before it goes home', async () => {
    const { answer, router, view } = await createRoot({ phone: new FakePhone() });
    await answer('init.json', initDocument());
    expect([router.url, localStorage.getItem(REGION_KEY)]).toEqual(['/', '"HK"']);
    expect(view.querySelector('.is-select')).toBeNull();

    // Picking a region ends the first-install wait and loads again at once.
    await tap('Macau');
    expect(view.querySelector('.is-select')?.textContent).toContain('Macau');
    // The failed answer brings no `app`, so MO is not saved, and the home address kept from the HK
    // document must not be opened.
    await answer('init.json', {}, 500);
    expect([router.url, localStorage.getItem(REGION_KEY)]).toEqual(['/', '"HK"']);

    await tap('Reload');
    // The choice of Macau outlives the failure, so Reload asks for MO again. The query in webUrl
    // checks that goHome passes the parameters on.
    const macau = initDocument({ document: { app: { webUrl: '/app/home/brand/2?from=start' } } });
    expect(await answer('init.json', macau)).toContain('country=MO');

    expect(router.url).toBe('/app/home/brand/2?from=start');
    expect(localStorage.getItem(REGION_KEY)).toBe('"MO"');
    expect(view.textContent).not.toContain('Macau');
  });

  // Both documents lack a home address and so count as errors, but only a missing `app` adds the
  // message about the config.
  it.each([
    ['without `app`', undefined, true],
    ['without a home address', {}, false],
  ])('shows the error for a document %s', async (_, app, saysMissing) => {
    const { answer, view } = await createRoot();
    await answer('init.json', initDocument({ document: { app } }));

    expect(view.textContent).toContain('Network Error!');
    expect(view.textContent.includes('Missing init config.')).toBe(saysMissing);
  });
});
