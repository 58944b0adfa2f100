import { findAccount, openAccount } from '../../accounts/accounts.ts';
import { answer, type Area, Refusal } from '../../area.ts';
import type { Member } from '../../records.ts';
import type { World } from '../../world.ts';
import { memberByNumber } from './accounts.ts';

/** The member that Facebook and the outside programme know. */
const FACEBOOK_MEMBER = '102';
const PROGRAMME_MEMBER = '101';

/** Google, Facebook, an outside member programme, and the score that tells guests from robots. */
export const outsideSignIns: Area = (app, world) => {
  app.post('/api/v1/store/recaptcha.json', (c) => c.json({ score: world.captchaScore }));

  app.post('/api/v1/store/glogin.json', (c) =>
    answer(c, world.signIn(googleAccount(world, c.var.params['googleId']))),
  );

  app.post('/api/v1/store/flogin.json', (c) =>
    answer(c, world.signIn(memberByNumber(world, FACEBOOK_MEMBER))),
  );

  // The wallet issues a code for one mini program, and for one sign-in.
  app.post('/api/v1/store/aplogin.json', (c) => {
    const { authCode, appId } = c.var.params;
    const account = appId && findAccount(world, world.once.spendToken(authCode) ?? '');
    if (account) return answer(c, world.signIn(account));
    throw new Refusal(401, 'invalid-code', 'The wallet does not know this code.');
  });

  // Of a signed-in member: whether the Apple ID is still free.
  app.post('/api/v1/store/applelogin.json', (c) => {
    const { token: appleId } = c.var.params;
    const isTaken = world.members.some((member) => member['appleId'] === appleId);
    return answer(c, isTaken ? { source: 'member' } : { source: 'apple', appleId });
  });

  app.get('/api/v1/crm/oauth.json', (c) => {
    const back = new URL(c.var.params['redirectUri'] ?? '', c.req.url);
    const { sessionId } = world.signIn(memberByNumber(world, PROGRAMME_MEMBER));
    back.searchParams.set('sid', String(sessionId));
    return c.redirect(back);
  });

  app.get('/api/v1/crm/login.json', (c) =>
    answer(c, world.signIn(memberByNumber(world, c.var.params['code'] ?? ''))),
  );
};

/** The first time, an account without a membership. */
function googleAccount(world: World, googleId: string | undefined): Member {
  const known = world.members.find((member) => member['googleId'] === googleId);
  return known ?? Object.assign(openAccount(world), { googleId, method: 'google' });
}
