/**
 * `npm run shot -- ADDRESS [--lang zh] [--colour '#ffd400'] [--click TEXT]... [--name NAME]
 * [--programme otp] [--member 101] [--font 32]`: screenshots at phone and desktop width, in `shots/`.
 */
import { parseArgs } from 'node:util';
import { members } from '../backend/seeds/members/members.ts';
import { seedOrders } from '../backend/seeds/orders/orders.ts';
import { launchBrowser } from '../e2e/harness/browser.ts';
import { DESKTOP, PHONE, Visit } from '../e2e/harness/visit.ts';
import { beSignedIn } from '../e2e/steps/member.ts';
import { quickBuild } from './lib/quick-build.ts';

const { values, positionals } = parseArgs({
  options: {
    lang: { type: 'string', default: 'en' },
    colour: { type: 'string' },
    click: { type: 'string', multiple: true, default: [] },
    name: { type: 'string' },
    programme: { type: 'string' },
    member: { type: 'string' },
    font: { type: 'string' },
  },
  allowPositionals: true,
});
const [address = '/app/home/brand/1'] = positionals;
/**
 * Each run of non-word characters becomes one hyphen, then the outer ones go: `/app/home/brand/1`
 * gives `app-home-brand-1`, saved with `-en` added by default.
 */
const name = values.name ?? address.replace(/\W+/g, '-').replace(/^-|-$/g, '');

/**
 * A set `SITE` skips the build; otherwise it runs while the browser starts.
 */
const [site, browser] = await Promise.all([process.env['SITE'] ?? quickBuild(), launchBrowser()]);
for (const viewport of [PHONE, DESKTOP]) {
  const { lang: language, programme } = values;
  const fontSize = values.font ? Number(values.font) : undefined;
  const visit = await Visit.start(browser, site, { viewport, language, programme, fontSize });
  // Colour, orders and sign-in must be in place before the address opens, so that its first load
  // already shows them.
  if (values.colour) visit.backend.world.init.context.brand.colors.primary = values.colour;
  seedOrders(visit.backend.world, visit.url);
  // Without `--member` this compares with NaN, which equals no id, so the visit stays signed out,
  // as it does for an unknown id.
  const member = members.find(({ id }) => id === Number(values.member));
  if (member) await beSignedIn(visit, member);
  await visit.open(address);
  for (const text of values.click) {
    await visit.settled();
    // Text may match several elements; the last visible one in document order wins. `force` skips
    // Playwright's actionability checks, hence the wait before each click.
    await visit.page.getByText(text).filter({ visible: true }).last().click({ force: true });
  }
  console.log(await visit.screenshot(`${name}-${values.lang}`));
  for (const problem of visit.problems) console.log(`  ${problem}`);
  await visit.end();
}
await browser.close();
