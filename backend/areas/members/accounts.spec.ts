/*
 * Checks registering, one-time codes, password resets, profile changes and card binding by sending
 * forms to the backend's app. Each test opens a backend of its own, and some seed sessions or read
 * results straight from its world. The order of steps within a test matters, because codes and
 * tokens are spent as they are used.
 */
import { expect, it } from 'vitest';
import type { Form } from '../../accounts/accounts.ts';
import { Backend } from '../../backend.ts';
import type { Json } from '../../records.ts';
import { PASSWORD } from '../../seeds/members/members.ts';

/**
 * No seeded account has this contact: the tests below get the flow 'register' and a 404 for it
 * until they register it.
 */
const NEW = { countryCode: '+852', phone: '51234567' };

/**
 * The programme becomes the first label of the host name, because the routes choose their settings
 * by the request's URL.
 */
function open(programme = 'localhost') {
  const { app, world } = new Backend();
  async function send(address: string, form: Form, method = 'POST', sid = '') {
    const body = new URLSearchParams(form as Record<string, string>);
    const url = `http://${programme}.localhost/api/v1/${address}`;
    const response = await app.request(url, { method, body, headers: { sid } });
    // The body of a refusal may be plain text, so it is not parsed: json is then false, spreads to
    // nothing, and data stays an empty object.
    const json = response.ok && ((await response.json()) as { data: Json; token?: string });
    return { status: response.status, data: {} as Json, ...json };
  }
  const signIn = (username: string, password: string) =>
    send('store/login.json', { username, password, countryCode: '+852' });
  return { world, send, signIn };
}

it('lets a quickly registered guest sign in again, and keeps the password out of answers', async () => {
  const { send, signIn } = open();
  // Verify travels in the query and the rest in the body, yet the route reads both from the same
  // params.
  const register = () =>
    send('menu/member.json?verify=quickregister', { ...NEW, password: 'abc12345' });
  expect((await send('login/check.json', NEW)).data).toMatchObject({ flow: 'register' });

  const { data } = await register();
  expect(data).toMatchObject({ guest: false, membership: { status: 'active' } });
  expect(JSON.stringify(data)).not.toContain('abc12345');
  // The contact now has an account, so registering it again is a conflict.
  expect((await register()).status).toBe(409);
  expect((await send('login/check.json', NEW)).data).toMatchObject({
    flow: 'login,fillprofile',
    exist: { phone: true, email: false, membership: true },
  });
  // The password of the seeded members must not open an account that chose its own.
  expect((await signIn(NEW.phone, PASSWORD)).status).toBe(401);
  expect((await signIn(NEW.phone, 'abc12345')).data['id']).toBe(data['id']);
});

it('takes a code only after it was sent, and a code or a token only once', async () => {
  const { send } = open();
  const verify = () => send('crm/smsverify.json', { action: 'verify', ...NEW, code: '123456' });
  // Nothing was sent to this contact yet, so there is no code to spend.
  expect((await verify()).status).toBe(400);
  await send('menu/member.json', { verify: 'before', ...NEW });
  // Verifying spends the code and returns a token for the contact, so the same code fails right
  // afterwards.
  const { token } = await verify();
  expect((await verify()).status).toBe(400);

  // A token without a memberId takes the registering branch of the PUT route, which spends the
  // token; the second call therefore gets 400.
  const register = () => send('menu/member.json', { token, ...NEW, firstName: 'Ann' }, 'PUT');
  expect((await register()).data).toMatchObject({ name: 'Ann', phone: NEW.phone });
  expect((await register()).status).toBe(400);
});

it('resets a password by the code that went to the phone', async () => {
  const { send, signIn } = open();
  const mei = { type: 'phone', countryCode: '+852', phone: '55120101' };
  const ask = (form: Form) => send('store/password.json', form);
  expect((await ask({ action: 'requestOtp', ...NEW })).status).toBe(404);
  await ask({ action: 'requestOtp', ...mei });
  // A wrong code is refused but leaves the sent one usable, as the next step shows.
  expect((await ask({ action: 'verifyByOtp', ...mei, token: '123456' })).status).toBe(401);
  const { token } = await ask({ action: 'verifyByOtp', ...mei, token: '12345678' });
  await ask({ action: 'resetByOtp', token, password: 'abc12345' });

  expect((await signIn(mei.phone, PASSWORD)).status).toBe(401);
  expect((await signIn(mei.phone, 'abc12345')).status).toBe(200);
});

it('takes the code of a forgotten password once as password, and once as the old one', async () => {
  const { send, signIn } = open();
  const mei = { type: 'phone', countryCode: '+852', phone: '55120101' };
  await send('store/password.json', { action: 'requestOtp', ...mei });
  // Here the code stands in for the password and opens one session, which the change below needs.
  const sid = String((await signIn(mei.phone, '12345678')).data['sessionId']);
  expect((await signIn(mei.phone, '12345678')).status).toBe(401);

  // The code still counts once as the original password, because that use is spent apart from the
  // sign-in. The second change finds it used up and gets 400.
  const change = (password: string) =>
    send('crm/password.json', { action: 'resetInApp', original: '12345678', password }, 'PUT', sid);
  expect((await change('Abcdef1!')).status).toBe(200);
  expect((await change('Abcdef2!')).status).toBe(400);
  expect((await signIn(mei.phone, 'Abcdef1!')).status).toBe(200);
});

it('refuses a profile with an unknown referral code or a wrong code for the address', async () => {
  const { world, send } = open();
  // Opens a session under a chosen id, so that the requests can name it in their sid header.
  world.signIn(world.members[0], 'mei');
  const save = (form: Form) => send('crm/member.json', form, 'PUT', 'mei');
  expect((await save({ referralCode: 'NOPE', firstName: 'May' })).status).toBe(400);
  expect((await save({ email: 'may@halfmoon.example', otp: '123456' })).status).toBe(400);
  // Both refusals must come before anything is stored: the first form also held the name 'May',
  // and the member is still 'Mei'.
  expect(world.session('mei')).toMatchObject({ firstName: 'Mei' });

  // Midnight on 7 May at +08:00 is 16:00 on 6 May in UTC, so a birthday read in UTC would give
  // bday 6 and fail here.
  const sevenOfMay = String(Date.parse('2000-05-07T00:00+08:00'));
  const { data } = await save({ referralCode: 'MOON102', birthdate: sevenOfMay });
  const membership = { bmonth: 5, bday: 7, extra: { referralUserId: 102 } };
  expect(data).toMatchObject({ membership });
});

it('shows a change of the member to all of their sessions', async () => {
  const { world, send } = open();
  // Two sessions of one member: the change goes in through 'phone' and is read through 'tablet',
  // which must keep its own sessionId.
  for (const sid of ['phone', 'tablet']) world.signIn(world.members[0], sid);
  await send('menu/member.json', { nickname: 'May' }, 'PUT', 'phone');
  expect(world.session('tablet')).toMatchObject({ name: 'May', sessionId: 'tablet' });
});

it('binds a free card to an account, which opens once its contact is confirmed', async () => {
  const { send, world } = open('pentavio');
  const look = async (code: string) => (await send('login/check.json', { code })).data;
  expect(await look('88014101')).toMatchObject({ exist: { code: true } });
  expect(await look('88010000')).toMatchObject({ exist: { code: false } });

  const kay = { email: 'kay@mail.example', phone: '51234567', password: 'abc12345' };
  const signIn = () => send('crm/login.json', { username: kay.email, password: kay.password });
  // Looking up a free card yields the token that binding spends, so binding a second time with it
  // gets 400.
  const { token } = (await look('88019001')) as { token: string };
  const bind = () => send('menu/member.json', { ...kay, memberId: '88019001', token }, 'PUT');
  expect((await bind()).status).toBe(200);
  expect((await bind()).status).toBe(400);
  expect(world.outbox.at(-1)?.to).toBe(kay.email);
  // The password is right, but the contact is not confirmed yet, so signing in is refused and the
  // check asks for 'login,verify'.
  expect((await signIn()).status).toBe(401);
  expect((await send('login/check.json', kay)).data['flow']).toBe('login,verify');

  // Entering the sent code confirms the address. The sign-in that failed above now works, and the
  // card, no longer free, yields no token.
  await send('crm/emailverify.json', { action: 'verify', email: kay.email, code: '123456' });
  expect((await signIn()).data).toMatchObject({ membership: { backendId: '88019001' } });
  expect((await look('88019001'))['token']).toBeUndefined();
});
