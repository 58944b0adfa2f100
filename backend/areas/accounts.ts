/*
 * Signing in, registering, one-time codes, passwords and joining all work on the members,
 * passwords and codes held in `world`. A contact is proved in steps: a code is sent to it, the
 * code is spent for a token, and the token is spent to register or to set a new password. Codes
 * and tokens are stored under the contact itself, so sending and checking must derive it alike,
 * mostly through `contactOf`. Rules that fail throw a `Refusal` instead of returning a response.
 */
import type { Context } from 'hono';
import {
  accountOf,
  changeAccount,
  codeLength,
  contactOf,
  findAccount,
  flowOf,
  type Form,
  join,
  openAccount,
  provedContact,
} from '../accounts/accounts.ts';
import { answer, type Area, type Env, memberOf, Refusal } from '../area.ts';
import type { Member } from '../records.ts';
import type { World } from '../world.ts';
import { PARTNER_MEMBER_CODE } from '../seeds/benefits.ts';

const RESET_PAGE = '/auth/login/brand/1/forgetPassword';

/**
 * The password route refuses a wrong code with 401, the other routes with 400.
 */
const wrongCode = (status: number) => new Refusal(status, 'wrong-code', 'This code is not right.');

/** Signing in, registering, one-time codes, passwords and joining the programme. */
export const accounts: Area = (app, world) => {
  // A further code to the same contact replaces the earlier one.
  const sendCode = (c: Context<Env>) => {
    world.once.sendCode(contactOf(c.var.params), codeLength(world));
    return answer(c, { success: true });
  };

  // Phone and email are looked up one at a time by blanking the other, since an empty contact
  // finds nobody.
  app.on(['POST', 'PUT'], '/api/v1/login/check.json', (c) => {
    const form = c.var.params;
    const member = accountOf(world, form);
    return answer(c, {
      flow: contactOf(form) ? flowOf(world, member) : 'login',
      exist: {
        phone: !!accountOf(world, { ...form, email: '' }),
        email: !!accountOf(world, { ...form, phone: '' }),
        membership: !!member?.membership,
        code: form['mode'] === 'code' && form['code'] === PARTNER_MEMBER_CODE,
      },
      gm: member?.['gm'] ?? null,
    });
  });

  // A `code` is a member number here and is tried first; username and password are then not read.
  app.post('/api/v1/store/login.json', (c) => {
    const { code, username = '', countryCode, password } = c.var.params;
    if (code) return answer(c, world.signIn(memberByNumber(world, code)));
    const contact = username.toLowerCase();
    const member = findAccount(world, contact, countryCode);
    // Without the check on `password`, a member with no stored password would match a request that
    // sends none, as both are undefined. A reset code is tried only when the password does not
    // fit, so a normal sign-in leaves it unspent.
    const isOwn = member && password && world.passwords.get(member.id) === password;
    // The code of a password reset opens the account once.
    return member && (isOwn || world.once.spendCode(contact, password))
      ? answer(c, world.signIn(member))
      : c.text('Mobile no. or password incorrect', 401);
  });

  app.post('/api/v1/menu/member.json', (c) => {
    const form = c.var.params;
    if (form['verify'] !== 'quickregister') return sendCode(c);
    // This must come before `openAccount`, which adds the new member to the world at once.
    if (accountOf(world, form)) throw new Refusal(409, 'taken', 'This account exists already.');
    const member = changeAccount(world, openAccount(world), form);
    join(member, form['marketingBrand']);
    return answer(c, world.signIn(member));
  });

  // With a token the contact is already proved, so the account is made or completed and signed in.
  // Without one, the request must carry a member's session.
  app.put('/api/v1/menu/member.json', (c) => {
    const form = c.var.params;
    if (form['token']) return answer(c, world.signIn(register(world, form)));
    const member = changeAccount(world, signedIn(c, world), form);
    // `Object.assign` writes to the stored member, so the flag stays after this answer.
    return answer(c, Object.assign(member, { infoCompleted: true }));
  });

  app.on('POST', ['/api/v1/crm/smsverify.json', '/api/v1/crm/emailverify.json'], (c) => {
    const form = c.var.params;
    if (form['action'] === 'resend') return sendCode(c);
    // A wrong guess leaves the code valid, so the member can try again; the right one is used up
    // here and replaced by the token.
    if (!world.once.spendCode(contactOf(form), form['code'])) throw wrongCode(400);
    return c.json({ token: world.once.makeToken(contactOf(form)), member: accountOf(world, form) });
  });

  // Three calls make up a reset: any other action sends a code or link, `verifyByOtp` trades the
  // code for a token, and `resetByOtp` spends that token.
  app.post('/api/v1/store/password.json', (c) => {
    const form = c.var.params;
    const contact = contactOf(form);
    if (form['action'] === 'verifyByOtp') {
      // At this step the field `token` holds the code that was sent, not a token.
      if (!world.once.spendCode(contact, form['token'])) throw wrongCode(401);
      return c.json({ token: world.once.makeToken(contact) });
    }
    const isReset = form['action'] === 'resetByOtp';
    // On a reset the account follows from the token's contact, not from the form, so the form
    // cannot name somebody else's. The token is spent even if no account is found.
    const member = isReset
      ? findAccount(world, provedContact(world, form['token']))
      : accountOf(world, form);
    if (!member) return c.text('MEMBER_NOT_FOUND', 404);
    // Only the password is passed on, so other fields of the form change nothing.
    if (isReset) changeAccount(world, member, { password: form['password'] });
    else sendReset(world, form);
    return answer(c, { success: true });
  });

  // A new address needs the code that went to the member's phone. Other changes pass on.
  app.put('/api/v1/crm/member.json', async (c, next) => {
    const { email, otp } = c.var.params;
    // An empty `otp` still counts as given and is refused below; only an absent one passes on.
    if (!email || otp === undefined) return next();
    const member = signedIn(c, world);
    if (!world.once.spendCode(String(member['phone']), otp)) throw wrongCode(400);
    // The code covers the address alone, so nothing else in the form is laid over the account.
    return answer(c, changeAccount(world, member, { email }));
  });

  app.post('/api/v1/reward/activity.json', async (c, next) => {
    const { type, marketing } = c.var.params;
    // Joining twice returns the membership that exists, with its first `marketing` choice.
    return type === 'join' ? c.json({ membership: join(signedIn(c, world), marketing) }) : next();
  });

  // The answer is a list of one membership, or an empty one for an account that has not joined.
  app.get('/api/v1/reward/membership.json', (c) => {
    const { membership } = signedIn(c, world);
    return answer(c, membership ? [membership] : []);
  });
};

function signedIn(c: Context, world: World): Member {
  const member = memberOf(c, world);
  if (member && !member.guest) return member;
  throw new Refusal(401, 'no-session', 'Please sign in again.');
}

/** For the links that name a member. */
function memberByNumber(world: World, code: string): Member {
  // Text that is no number becomes NaN, which equals no id, and so ends in the 404.
  const member = world.members.find(({ id }) => id === Number(code));
  if (member) return member;
  throw new Refusal(404, 'unknown-member', 'We do not know this member number.');
}

/** Makes the account of the verified contact, or completes the one that it has. */
function register(world: World, form: Form): Member {
  const contact = provedContact(world, form['token']);
  const member = findAccount(world, contact) ?? openAccount(world);
  // The proved contact comes last so that it replaces what the form says: with a token for
  // 91234567, a form's phone 99999999 is not saved.
  changeAccount(world, member, { ...form, [contact.includes('@') ? 'email' : 'phone']: contact });
  join(member, form['marketing']);
  return member;
}

function sendReset(world: World, form: Form): void {
  const to = contactOf(form);
  // A link goes out only for an email reset that also sets the flag to "true". Everything else
  // gets a code of the default eight digits, which either the sign-in or `verifyByOtp` can spend,
  // whichever comes first.
  if (form['type'] !== 'email' || form['IsSendResetUrlBySMS'] !== 'true') {
    return world.once.sendCode(to);
  }
  // The link carries its token already, so the step with the code falls away.
  const link = `${RESET_PAGE}?token=${world.once.makeToken(to)}`;
  world.outbox.push({ to, text: `Choose a new password at ${link}` });
}
