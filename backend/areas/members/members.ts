/*
 * Answers requests about sessions, the points history, the coupon and bookmarks from the world's
 * state. Handlers that need a member are wrapped, so that the sid header is resolved first and a
 * missing session ends in 401. Reading bookmarks is not wrapped and gives an empty list without a
 * member. Both bookmark routes reach their sets through one helper, which keeps the keys alike.
 */
import type { Context } from 'hono';
import { answer, type Area, type Env, memberOf, refuse } from '../../area.ts';
import type { Entry } from '../../ledger.ts';
import type { Member } from '../../records.ts';
import { COUPON_CODE } from '../../seeds/members/members.ts';

/** What the `type` of a request for activities asks for. */
const ACTIVITIES: Partial<Record<string, (entry: Entry) => boolean>> = {
  // A type without an entry here filters nothing, so the request gets the whole history.
  earn: ({ change }) => change > 0,
  order: ({ type }) => type === 'order',
};

/** Sessions, and what belongs to a member. */
export const members: Area = (app, world) => {
  const signedIn = (handle: (c: Context<Env>, member: Member) => Response) => (c: Context<Env>) => {
    const member = world.session(c.req.header('sid'));
    return member ? handle(c, member) : refuse(c, 401, 'no-session', 'Please sign in again.');
  };

  app.post('/api/v1/store/devicelogin.json', (c) => {
    const { deviceId } = c.var.params;
    if (!deviceId) return refuse(c, 400, 'no-device', 'The device id is missing.');
    const data = world.signInGuest(deviceId);
    // The session id is given twice, inside data and beside it.
    return c.json({ data, sessionId: data['sessionId'] });
  });

  app.get('/api/v1/store/logout.json', (c) =>
    answer(c, { success: world.sessions.delete(c.req.header('sid') ?? '') }),
  );

  app.get('/api/v1/crm/member.json', signedIn(answer));
  app.get(
    '/api/v1/store/member/me.json',
    signedIn((c, member) => c.json(member)),
  );
  app.get(
    '/api/v1/crm/activity.json',
    signedIn((c, { id }) => {
      // Missing bounds leave the range open, from 0 to Infinity, and both ends are included. Given
      // bounds arrive as text, hence Number below.
      const { type = '', from = 0, to = Infinity } = c.var.params;
      // The sort works on the array that filter made, so it does not reorder the ledger; the
      // newest entry comes first.
      const entries = world.ledger
        .entries(id, 'points')
        .filter(({ time }) => time >= Number(from) && time <= Number(to))
        .filter(ACTIVITIES[type] ?? (() => true))
        .sort((a, b) => b.time - a.time);
      return answer(c, entries.map(activityRecord));
    }),
  );

  app.post('/api/v1/crm/pushregister.json', (c) => answer(c, { token: c.var.params['token'] }));

  app.post('/api/v1/reward/offer.json', (c) =>
    c.var.params['code'] === COUPON_CODE
      ? answer(c, world.offers)
      : refuse(c, 410, 'invalid-code', 'This code is not valid.'),
  );

  /** Marked items by id; marked stores apart from them. */
  const marksOf = (member: Member | undefined, type = '') => {
    // The type is part of the key: for member 101, 'Store 101' and ' 101' are two separate sets.
    const key = `${type} ${member?.id}`;
    const marks = world.bookmarks.get(key) ?? new Set<string>();
    // Stored at once, so what a caller adds or deletes afterwards is kept. Without a member the
    // empty set is not stored, or marks would gather under 'undefined'.
    if (member) world.bookmarks.set(key, marks);
    return marks;
  };

  app.get('/api/v1/store/bookmark.json', (c) => {
    const { type } = c.var.params;
    const ids = [...marksOf(memberOf(c, world), type)];
    if (type !== 'Store') {
      return answer(
        c,
        ids.map((contentId) => ({ contentId })),
      );
    }
    // An undefined menu is dropped from the JSON, which keeps the menus of the stores out of the
    // list.
    const stores = ids.map((id) => ({ ...world.knownStore(id), menu: undefined }));
    return answer(
      c,
      stores.map((store) => ({ store, favorite: true })),
    );
  });

  app.post(
    '/api/v1/store/bookmark.json',
    signedIn((c, member) => {
      const { contentId = '', favorite, type } = c.var.params;
      const marks = marksOf(member, type);
      // Only the text 'false' removes a mark; a missing favorite adds one.
      if (favorite === 'false') marks.delete(contentId);
      else marks.add(contentId);
      return answer(c, { contentId });
    }),
  );
};

/**
 * Leaves out memberId and account and renames the rest. A redeem entry with change -50 gives
 * billType '2', points -50 and usedPoints 50; an order with change 50 gives billType '1', points
 * 50 and no usedPoints.
 */
function activityRecord({ memberId, account, change, time, ...activity }: Entry) {
  const isSpent = activity.type === 'redeem';
  return {
    ...activity,
    create: time,
    billType: change > 0 ? '1' : '2',
    points: change,
    usedPoints: isSpent ? -change : undefined,
  };
}
