import { initOf } from '../../backend/init-of.ts';
import type { Json } from '../../backend/records.ts';
import { members } from '../../backend/seeds/members/members.ts';
import type { Visit } from '../harness/visit.ts';

/**
 * Before the first page opens: the member has signed in on this device on an earlier day. Their
 * membership was then as the back end tells it now, but for `changes`.
 */
export async function beSignedIn(
  { page, backend, url }: Visit,
  who = members[0],
  changes: object = {},
): Promise<void> {
  const member = backend.world.signIn(who);
  const session = member['sessionId'];
  const programme = initOf(backend.world, url).context.crm['type'];
  const stored = {
    session,
    [`CapacitorStorage.type=member&crm=${String(programme)}`]: {
      member,
      membership: { ...(member['membership'] as object), ...changes },
      session,
    },
  };
  await page.addInitScript((entries) => {
    // Once only and in no frame, so that a sign-out survives a reload.
    if (window !== top || localStorage.getItem('session') !== null) return;
    for (const [key, value] of entries) localStorage.setItem(key, JSON.stringify(value));
  }, Object.entries(stored));
}

/** The id of the member whose session the device holds. */
export async function memberOfDevice({ page, backend }: Visit): Promise<number | undefined> {
  const session = await page.evaluate(() => localStorage.getItem('session'));
  return backend.world.session(JSON.parse(session ?? 'null') ?? '')?.id;
}

/** The programme has e-wallets, and member 101 holds that many units. */
export function haveWallet({ backend }: Visit, balance: number, smallestCurrencyUnit = 0): void {
  const { ecreditStore, init, ledger } = backend.world;
  Object.assign(init.context['crm'] as Json, { features: ['ecredit'] });
  ecreditStore.smallestCurrencyUnit = smallestCurrencyUnit;
  const change = balance - ledger.balance(101, 'wallet');
  ledger.book({ memberId: 101, account: 'wallet', change, type: 'order' });
}
