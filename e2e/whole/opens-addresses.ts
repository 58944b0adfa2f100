/** Opens every address of an area, as a guest and as member 101. */
import assert from 'node:assert/strict';
import { initOf } from '../../backend/init-of.ts';
import { seedOrders } from '../../backend/seeds/orders/orders.ts';
import { barriersIn } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { screenFaults } from '../harness/screen-faults.ts';
import type { Visit } from '../harness/visit.ts';
import { beSignedIn } from '../steps/member.ts';
import { followLink } from '../steps/menu.ts';
import { localUrl } from '../steps/page.ts';
import { showToCamera } from '../steps/stores.ts';
import type { Addresses } from './addresses/row.ts';

/** Part of the address at which it ends stands beside each. */
type Row = [address: string, leadsTo: string];

/** The words of the screens that have been checked: guest and member see many alike. */
const checked = new Set<string>();

const withoutQuery = (address: string) => address.replace(/\?[^)]*/, '');

/** Follows a link to the address. A dialog opens over its page, and never over another dialog. */
export async function openLinked(visit: Visit, address: string): Promise<void> {
  const [below, dialog] = address.split('(');
  if (dialog && localUrl(visit) !== below) {
    await followLink(visit, below);
    await visit.settled();
  }
  await followLink(visit, address);
  await visit.settled();
}

/** Follows a link to the address, and says what is wrong there. */
async function faultsAt(visit: Visit, address: string, leadsTo: string): Promise<string[]> {
  const { page } = visit;
  const known = visit.problems.length;
  await openLinked(visit, address);

  const isThere = () => withoutQuery(localUrl(visit)).includes(leadsTo);
  const astray = await eventually(isThere, true).then(
    () => [],
    () => [`Leads to ${localUrl(visit)}`],
  );
  const faults = [...astray, ...(await screenFaults(visit)), ...visit.problems.slice(known)];
  const words = await page.locator('body').innerText();
  if (!checked.has(words)) faults.push(...(await barriersIn(visit)));
  checked.add(words);
  return faults;
}

function opens(title: string, { programme }: Addresses, who: Who, rows: Row[]): void {
  journey(
    title,
    async (visit) => {
      seedOrders(visit.backend.world, visit.url);
      await showToCamera(visit);
      if (who === 'a member') await beSignedIn(visit);
      const { brandId } = initOf(visit.backend.world, visit.url).context;
      await visit.open(`/app/home/brand/${brandId}`);
      await visit.settled();
      const faults: Record<string, string[]> = {};
      for (const [address, leadsTo] of rows) {
        const found = await faultsAt(visit, address, leadsTo);
        if (found.length) faults[address] = found;
      }
      assert.deepEqual(faults, {});
    },
    { programme },
  );
}

export type Who = 'a guest' | 'a member';

/** A visitor for whom no page is meant stays away. Others are also turned away where they should be. */
export function opensAddresses(
  area: string,
  addresses: Addresses,
  visitors: Who[] = ['a guest', 'a member'],
): void {
  const { everybody = [], members = [], guests = [], forwards = {} } = addresses;
  for (const who of visitors) {
    const isMember = who === 'a member';
    const [own, foreign] = isMember ? [members, guests] : [guests, members];
    const instead = isMember ? '/home/' : '(modal:auth/login';
    const shown = [...everybody, ...own].map((address): Row => [address, withoutQuery(address)]);
    const rows = [
      ...shown,
      ...Object.entries(forwards),
      ...foreign.map((address): Row => [address, instead]),
    ];
    if (shown.length) opens(`${who} opens every address of ${area}`, addresses, who, rows);
  }
}
