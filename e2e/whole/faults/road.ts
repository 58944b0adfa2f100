/** A road on which every request fails once in each way before it gets through. */
import assert from 'node:assert/strict';
import type { Request } from 'playwright-core';
import type { Faults } from '../../../backend/faults.ts';
import { journey } from '../../harness/journey.ts';
import type { Visit } from '../../harness/visit.ts';
import { overlay, savedCart } from '../../steps/checkout.ts';
import { wordsOnScreen } from '../../steps/device.ts';

export interface Step {
  /** What the guest does; after a failure, his way on. */
  take: (visit: Visit) => Promise<void>;
  /** The requests that the step makes, by a part of their path, and what an alert says of a failure. */
  asks?: Record<string, RegExp>;
  /** The page itself may say it, and no alert comes. */
  onPage?: true;
}

export interface Road {
  name: string;
  /** Leads to where the first request may fail. */
  begin: (visit: Visit) => Promise<void>;
  steps: Step[];
  /** Requests that the guest does not miss. They fail all along the road. */
  quiet?: string[];
  /** What shows once the line holds again. */
  arrive: (visit: Visit) => Promise<void>;
}

type EndTrouble = () => void;

/** Half an answer, and none, may come from a back end that has done its work. */
const TROUBLES: Record<string, (faults: Faults, request: string) => EndTrouble> = {
  'a 500': (faults, request) => faults.fail(request, { status: 500 }, Infinity),
  'half a body': (faults, request) => faults.spoil(request, 'malformed', Infinity),
  'a cut connection': (faults, request) => faults.spoil(request, 'cut', Infinity),
};

const DATA = ['xhr', 'fetch', 'eventsource'];
const OTHERS = /^\/(assets|pictures|files)\//;

/** Walks the road once with each trouble. `known` names the requests that some road lets fail. */
export function journeysOf({ name, begin, steps, quiet = [], arrive }: Road, known: string[]) {
  for (const [kind, trouble] of Object.entries(TROUBLES)) {
    journey(`${name}, with ${kind} at every request`, async (visit) => {
      const { page, backend } = visit;
      const asked = new Set<string>();
      // The browser itself reports a script, or a stream of live documents, that breaks off.
      visit.expectProblem(
        /^Uncaught ($|SyntaxError[^]*\/stand-ins\/)|^Console: EventSource's response/,
      );
      await begin(visit);
      const takenBefore = takenOrders(visit).length;
      page.on('request', (request) => asked.add(pathOf(request)));
      const troubles = quiet.map((request) => trouble(backend.faults, request));

      for (const { take, asks = {}, onPage } of steps) {
        const told = onPage ? page : page.getByRole('alertdialog');
        for (const [request, message] of Object.entries(asks)) {
          const end = trouble(backend.faults, request);
          await take(visit);
          await told.getByText(message).filter({ visible: true }).first().waitFor();
          end();
          await closeAlert(visit);
          await overlay(visit).waitFor({ state: 'detached' });
          const isPaid = hasStripePaid(visit) || takenOrders(visit).length > takenBefore;
          if (!isPaid) await assertCartIsWhole(visit);
        }
        await take(visit);
      }
      for (const end of troubles) end();
      await arrive(visit);

      assert.equal(takenOrders(visit).length, takenBefore + 1);
      asked.delete('');
      const forgotten = [...asked].filter((path) => !known.some((part) => path.includes(part)));
      assert.deepEqual(forgotten, []);
    });
  }
}

/** Empty for what is no data of the road: the application's own files, texts and pictures. */
function pathOf(request: Request): string {
  const { protocol, pathname } = new URL(request.url());
  const isData = DATA.includes(request.resourceType()) || pathname.includes('/stand-ins/');
  // WebKit also names the script of a worker that the page has made up itself.
  return isData && protocol !== 'blob:' && !OTHERS.test(pathname) ? pathname : '';
}

const takenOrders = ({ backend: { world } }: Visit) =>
  [...world.orders.values()].filter((order) => world.isTaken(order));

/** It has the money half a second before our back end hears of it. */
const hasStripePaid = ({ backend: { world } }: Visit) => world.payments.intents.size > 0;

async function closeAlert({ page }: Visit): Promise<void> {
  const alert = page.getByRole('alertdialog');
  if (await alert.count()) await alert.getByRole('button').last().click();
  await alert.waitFor({ state: 'detached' });
}

/** And nothing looks paid. */
async function assertCartIsWhole(visit: Visit): Promise<void> {
  assert.match(`${await savedCart(visit)}`, /Curry chicken rice/);
  assert.doesNotMatch(await wordsOnScreen(visit), /Payment received|Order confirmed/);
}
