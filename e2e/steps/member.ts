import { members } from '../../backend/seeds/members.ts';
import type { Visit } from '../harness/visit.ts';

/** Before the first page opens: the member has signed in on this device on an earlier day. */
export async function beSignedIn({ page, backend }: Visit, who = members[0]): Promise<void> {
  const member = backend.world.signIn(who);
  const session = member['sessionId'];
  const stored = {
    session,
    'CapacitorStorage.type=member&crm=tessaly': {
      member,
      membership: member['membership'],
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
