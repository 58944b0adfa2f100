/*
 * Checks where a signed-in member ends up after tapping a menu entry, in a browser and in the app.
 */
import { routerAtRest, visit } from '@test/fakes/browser-history';
import { settle } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { render } from '@test/render';
import { SideMenuComponent } from './side-menu.component';

const WITH_MENU = '/start(modal:side/menu)';

it.each([
  ['a browser', 'mobile', 'View profile', '/crm/brand/1/membership/membershiphub'],
  ['the app', 'app', 'View profile', '/app/membership/brand/1/membershiphub'],
  ['a browser', 'mobile', 'Scan a code', '/start(modal:directory/qr-code-scanner)'],
  ['the app', 'app', 'Scan a code', '/app/qr-scanner/brand/1?back=true'],
])("in %s (%s), '%s' leads to %s", async (_, channel, entry, end) => {
  const { router } = await visit('/start', { channel });
  signInMei();
  await settle();
  await router.navigateByUrl(WITH_MENU);
  render(SideMenuComponent).tap(entry);
  // The drawer leaves the address before the next page opens, so the address is polled until it
  // rests at the expected end.
  await vi.waitFor(async () => expect(await routerAtRest()).toBe(end));
});
