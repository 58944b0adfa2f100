/** Member 101 follows links that somebody has written to do harm: to every page, in every parameter. */
import assert from 'node:assert/strict';
import { globSync, readFileSync } from 'node:fs';
import { members } from '../../backend/seeds/members/members.ts';
import { seedOrders } from '../../backend/seeds/orders/orders.ts';
import { SECRET_NAMES } from '../../src/app/util/secret-names.ts';
import { journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { showToCamera } from '../steps/stores.ts';
import type { Addresses } from './addresses/row.ts';
import { openLinked } from './opens-addresses.ts';

/** Another path of the back end, and markup. */
const HARM = encodeURIComponent('../../planted.json?<b class="planted">');

/** A till's link that signs nobody in leaves nobody signed in, on purpose. */
const SIGNS_OUT = 'token';

const READS =
  /(?:[pP]arams\.get(?:<\w+>)?\(|\b(?:getQuery\w*|handedOver|text|isTrue|isNotDenied|placeParam)\(|[qQ]ueryParams(?:\?\.)?\[)'(\w+)'/g;

/** Whatever the code reads of an address by its name, and what signs somebody in. */
function parameters(): string[] {
  const files = globSync('src/app/**/*.ts', { exclude: ['**/*.spec.ts', 'src/app/sandbox/**'] });
  const sources = files.map((file) => readFileSync(file, 'utf8'));
  const names = sources.flatMap((source) => [...source.matchAll(READS)].map(([, name]) => name));
  return [...new Set([...names, ...SECRET_NAMES])].filter((name) => name !== SIGNS_OUT);
}

const QUERY = parameters()
  .map((name) => `${name}=${HARM}`)
  .join('&');

const pathOf = (address: string) => address.split('?')[0];
/** Every id but the brand's. */
const IDS = /(?<!brand)\/\d+/g;

/** All with the query first: a page that shows already does not ask again for another id. */
const hostile = (addresses: string[]): string[] => [
  ...addresses.map((address) => `${pathOf(address)}?${QUERY}`),
  ...addresses
    .map(pathOf)
    .filter((path) => path.search(IDS) >= 0)
    .map((path) => path.replace(IDS, `/${HARM}`)),
];

/** What a link could change or take. */
const belongings = ({ backend: { world } }: Visit) =>
  structuredClone({
    members: world.members,
    passwords: world.passwords,
    points: world.ledger.entries(101, 'points'),
    money: world.ledger.entries(101, 'wallet'),
    addresses: world.addressBook(members[0]),
    bookmarks: [...world.bookmarks.values()].flatMap((marks) => [...marks]),
    orders: world.orders.size,
    tickets: world.tickets.length,
    mails: world.outbox,
  });

export function withstands(
  area: string,
  { programme, everybody = [], members: own = [] }: Addresses,
) {
  journey(
    `hostile links to ${area} neither draw, nor ask elsewhere, nor change anything`,
    async (visit) => {
      const { page, backend } = visit;
      seedOrders(backend.world, visit.url);
      await showToCamera(visit);
      await beSignedIn(visit);
      await visit.open(`/app/home/brand/1?${QUERY}`);
      await page.getByRole('button').first().waitFor();
      await visit.settled();
      const before = belongings(visit);
      const harmed: string[] = [];
      for (const link of hostile([...everybody, ...own])) {
        await openLinked(visit, link);
        const isDrawn = await page.locator('.planted').count();
        const astray = backend.requests.splice(0).filter(({ path }) => /\/planted/.test(path));
        if (isDrawn || astray.length)
          harmed.push(link.slice(0, 80), ...astray.map(({ path }) => path));
      }
      assert.deepEqual(harmed, []);
      assert.deepEqual(belongings(visit), before);
      assert.equal(await memberOfDevice(visit), 101);
    },
    { programme },
  );
}
