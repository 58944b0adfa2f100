/*
 * Answers requests about sessions, the coupon and bookmarks from state that the world holds. The
 * sid header names the session, and a wrapper turns it into a member before the handlers that
 * cannot do without one. Logging out and reading bookmarks skip the wrapper and cope with a
 * missing session themselves.
 */
import type { Context } from 'hono';
import { answer, type Area, type Env, refuse } from '../area.ts';
import type { Member } from '../records.ts';
import { COUPON_CODE } from '../seeds/members.ts';

/** Sessions, and what belongs to a member. */
export const members: Area = (app, world) => {
  const signedIn = (handle: (c: Context<Env>, member: Member) => Response) => (c: Context<Env>) => {
    const member = world.session(c.req.header('sid'));
    return member ? handle(c, member) : refuse(c, 401, 'no-session', 'Please sign in again.');
  };

  app.post('/api/v1/store/devicelogin.json', (c) => {
    const { deviceId } = c.var.params;
    return deviceId
      ? answer(c, world.signInGuest(deviceId))
      : refuse(c, 400, 'no-device', 'The device id is missing.');
  });

  app.get('/api/v1/store/logout.json', (c) =>
    answer(c, { success: world.sessions.delete(c.req.header('sid') ?? '') }),
  );

  app.get('/api/v1/crm/member.json', signedIn(answer));
  app.get(
    '/api/v1/store/member/me.json',
    signedIn((c, member) => c.json(member)),
  );
  app.post('/api/v1/crm/pushregister.json', (c) => answer(c, { token: c.var.params['token'] }));

  app.post('/api/v1/reward/offer.json', (c) =>
    c.var.params['code'] === COUPON_CODE
      ? answer(c, world.offers)
      : refuse(c, 410, 'invalid-code', 'This code is not valid.'),
  );

  app.get('/api/v1/store/bookmark.json', (c) => {
    // Without a session the list comes back empty instead of being refused with 401.
    const member = world.sessions.get(c.req.header('sid') ?? '');
    const ids = (member && world.bookmarks.get(member.id)) ?? [];
    return answer(
      c,
      [...ids].map((contentId) => ({ contentId })),
    );
  });

  app.post(
    '/api/v1/store/bookmark.json',
    signedIn((c, member) => {
      const { contentId = '', favorite } = c.var.params;
      // The first bookmark of a member starts a new set, which has to be stored again below; a
      // repeated id stays in a set once.
      const ids = world.bookmarks.get(member.id) ?? new Set();
      // Params are text: 'false' removes the bookmark, and a missing favorite adds it.
      if (favorite === 'false') ids.delete(contentId);
      else ids.add(contentId);
      world.bookmarks.set(member.id, ids);
      return answer(c, { contentId });
    }),
  );
};
