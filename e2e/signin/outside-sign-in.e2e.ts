/** Coming back from an outside member programme, and signing in with Google. */
import assert from 'node:assert/strict';
import { members } from '../../backend/seeds/members.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { tile } from '../steps/menu.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { localUrl } from '../steps/page.ts';

const MENU = '/order/store/5/mode/byod?spot=3';
const BACK_FROM_PROGRAMME = `/auth/verify?page=${encodeURIComponent(MENU)}&brandId=1&sid=S9`;

async function arrive(visit: Visit): Promise<void> {
  await visit.open(BACK_FROM_PROGRAMME);
  await tile(visit, 'Braised beef noodles').waitFor();
  const { pathname, searchParams } = new URL(localUrl(visit), 'http://app.test');
  assert.equal(pathname, '/order/store/5/mode/byod');
  assert.equal(searchParams.get('spot'), '3');
  assert.deepEqual([searchParams.get('sid'), searchParams.get('page')], [null, null]);
}

journey('an outside programme sends its member back to the menu, signed in', async (visit) => {
  visit.backend.world.signIn(members[1]!, 'S9');
  await arrive(visit);
  await eventually(() => memberOfDevice(visit), 102);
});

journey('a session of an address that nobody knows leaves the member signed in', async (visit) => {
  await beSignedIn(visit);
  await arrive(visit);
  assert.equal(await memberOfDevice(visit), 101);
});
