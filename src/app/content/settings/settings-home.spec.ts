/*
 * Covers the lookup by trigger, the rows that settings and member bring out, and the notification
 * switch against a fake phone. The helper open signs a member in, renders the page and answers its
 * article request with an empty list, so the rows compared are those besides the brand's texts.
 */
import { ANY_ROUTE } from '@test/fakes/browser-history';
import { FakePhone } from '@test/fakes/fake-phone';
import { type AppOptions, setUpApp, settle } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { render } from '@test/render';
import { of } from 'rxjs';
import { PLATFORM_PROVIDERS } from '../../platform/platform.providers';
import { SettingsHomeComponent } from './home/settings-home.component';
import { findByTrigger } from './parts/about-us';

async function open(options: AppOptions = {}, member: object = {}) {
  const { http } = setUpApp({ routes: ANY_ROUTE, ...options });
  signInMei(member);
  await settle();
  const page = render(SettingsHomeComponent);
  // The page asks for articles in ngOnInit, so the request exists once it is rendered; expectOne
  // also fails if there are two.
  http.expectOne(({ url }) => url.includes('article.json')).flush({ data: [] });
  return page;
}

// A text is matched by substring and a list by whole elements: "app-privacy" contains "app" and
// serves it, while ['app-privacy'] has no element "app" and does not.
it.each([
  ['app-privacy', 'app', true],
  ['app-privacy', 'about-us', false],
  [['app-privacy'], 'app', false],
  [['app', 'app-privacy'], 'app', true],
  [undefined, 'app', false],
])('the trigger %j serves "%s": %s', (trigger, place, serves) => {
  expect(!!findByTrigger([{ trigger }], place)).toBe(serves);
});

it.each([
  [{}, {}, ['Contact us', 'Sign out']],
  [{}, { guest: true }, ['Contact us']],
  [{}, { extra: { isWebPos: true } }, ['Contact us']],
  [{ crm: { hideContactUs: true } }, {}, ['Sign out']],
])('with the settings %j, a member %j sees %j', async (settings, member, rows) => {
  const { texts } = await open({ settings, brand: { languages: ['en'] } }, member);
  expect(texts('.list-row .grow')).toEqual(rows);
});

it('the switch follows the phone’s permission when the app comes back to the front', async () => {
  const phone = new FakePhone().answer('core.checkNotificationPermissions', { display: 'denied' });
  const { all, component } = await open({ providers: [phone.provider, PLATFORM_PROVIDERS] });
  const state = () => all('[role=switch]')[0]?.getAttribute('aria-checked');
  await settle();
  expect(state()).toBe('false');
  // Changing the answer alone moves nothing; the event on the next line makes the page ask for the
  // permission again.
  phone.answer('core.checkNotificationPermissions', { display: 'granted' });
  phone.emit('appStateChange', { isActive: true });
  // The phone's answer arrives asynchronously, hence the waiting instead of a direct expectation.
  await vi.waitFor(() => expect(state()).toBe('true'));

  // Only the phone's own settings change the permission.
  vi.spyOn(component, 'showConfirm').mockReturnValue(of('confirm'));
  // The switch is on at this point, so turning to "false" proves that the permission was read anew
  // after the confirmed dialog.
  phone.answer('core.checkNotificationPermissions', { display: 'denied' });
  all('[role=switch]')[0].click();
  await vi.waitFor(() => expect(state()).toBe('false'));
});
