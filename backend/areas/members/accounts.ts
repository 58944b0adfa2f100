/*
 * Turns forms into signed-in members and keeps their profiles. A contact, phone or email, ties the
 * steps of registering together: a code goes to it, entering the code yields a token, and the
 * token opens or completes the account. The world holds members, sessions and unspent codes, while
 * the imported helpers apply the account rules. Two handlers pass requests on with next, so they
 * must be registered before the handlers that finish those paths.
 */
import type { Context } from 'hono';
import {
  accountOf,
  changeAccount,
  codeLength,
  contactOf,
  findAccount,
  flowOf,
  isConfirmed,
  type Form,
  join,
  openAccount,
  passwordIs,
  provedContact,
  signedIn,
  wrongCode,
} from '../../accounts/accounts.ts';
import { memberRecord } from '../../accounts/member-record.ts';
import { changeProfile, checkCard } from '../../accounts/profile.ts';
import { confirm, lookUpCard, openForCard, openUnconfirmed } from '../../accounts/unconfirmed.ts';
import { answer, type Area, type Env, memberOf, Refusal } from '../../area.ts';
import { initOf } from '../../init-of.ts';
import type { Member } from '../../records.ts';
import { PARTNER_MEMBER_CODE } from '../../seeds/members/benefits.ts';
import { memberIds } from '../../seeds/members/members.ts';
import type { World } from '../../world.ts';

/**
 * These addresses share one handler, which sends a code again or trades it for a token.
 */
const CODE_CHECKS = [
  '/api/v1/crm/smsverify.json',
  '/api/v1/crm/emailverify.json',
  '/api/v1/menu/member/sms.json',
];

/** Signing in, registering, one-time codes, the profile and joining the programme. */
export const accounts: Area = (app, world) => {
  const crmOf = (c: Context<Env>) => initOf(world, c.req.url).context.crm;
  // The form is the request's own unless a caller passes details instead, as card binding does to
  // name the type of contact that the programme verifies. The programme also sets the length of
  // the code.
  const sendCode = (c: Context<Env>, form: Form = c.var.params) => {
    world.once.sendCode(contactOf(form), codeLength(initOf(world, c.req.url)));
    return answer(c, { success: true });
  };

  app.on(['POST', 'PUT'], '/api/v1/login/check.json', (c) => {
    const form = c.var.params;
    const member = accountOf(world, form);
    // A form with a mode is not a card lookup; exist.code then compares its code with the
    // partner's member code instead.
    const card = form['mode'] ? undefined : form['code'] && lookUpCard(world, form['code']);
    // Blanking the email tests the phone alone, and the other way round, so exist tells which of
    // the two has an account. A form without a contact gets the flow 'login'.
    return answer(c, {
      ...(card && { token: card.token }),
      flow: contactOf(form) ? flowOf(world, initOf(world, c.req.url), member) : 'login',
      exist: {
        phone: !!accountOf(world, { ...form, email: '' }),
        email: !!accountOf(world, { ...form, phone: '' }),
        membership: !!member?.membership,
        code: card ? card.exists : form['mode'] === 'code' && form['code'] === PARTNER_MEMBER_CODE,
      },
      gm: member?.['gm'] ?? null,
    });
  });

  app.on('POST', ['/api/v1/crm/login.json', '/api/v1/store/login.json'], (c) => {
    const { code, type } = c.var.params;
    // A code of another type than 'code' is taken as a member number, and an unknown number throws
    // a 404. The other forms must prove their account, and a failed proof ends in 401 below.
    const member =
      code && type !== 'code' ? memberByNumber(world, code) : provedAccount(world, c.var.params);
    return member
      ? answer(c, world.signIn(member))
      : c.text('Mobile no. or password incorrect', 401);
  });

  app.post('/api/v1/menu/member.json', (c) => {
    const form = c.var.params;
    // Without quick registration this step just sends a code. For pentavio the unconfirmed account
    // is opened first, so that entering the code can confirm it.
    if (form['verify'] !== 'quickregister') {
      if (crmOf(c)['type'] === 'pentavio') openUnconfirmed(world, form);
      return sendCode(c);
    }
    // Has to come before openAccount, so that a taken contact ends in 409 with no new account
    // opened.
    if (accountOf(world, form)) throw new Refusal(409, 'taken', 'This account exists already.');
    const member = changeAccount(world, openAccount(world), form);
    join(member, form['marketingBrand']);
    return answer(c, world.signIn(member));
  });

  app.put('/api/v1/menu/member.json', (c) => {
    const form = c.var.params;
    // The narrowest case comes first: token and memberId bind a card, a token alone registers, and
    // neither changes the signed-in member. With the token tested alone first, binding a card
    // would end up in registration.
    if (form['token'] && form['memberId']) {
      const details = { ...form, type: String(crmOf(c)['verificationType'] ?? 'phone') };
      openForCard(world, details);
      return sendCode(c, details);
    }
    if (form['token']) return answer(c, world.signIn(register(world, form)));
    const member = changeAccount(world, signedIn(c, world), form);
    return answer(c, memberRecord(world, Object.assign(member, { infoCompleted: true })));
  });

  app.on('POST', CODE_CHECKS, (c) => {
    const form = c.var.params;
    if (form['action'] === 'resend') return sendCode(c);
    // Spending comes before the token is made, so one sent code yields one token.
    if (!world.once.spendCode(contactOf(form), form['code'])) throw wrongCode(400);
    // The contact may have no account yet: member is then left out of the JSON, and the token
    // leads on to registration. An existing account gets confirmed, which signing in by password
    // requires.
    const member = accountOf(world, form);
    if (member) confirm(member);
    return c.json({
      data: { success: true },
      token: world.once.makeToken(contactOf(form)),
      member: member && memberRecord(world, member),
    });
  });

  // The partner programme's card comes to the same address, and its area answers.
  app.put('/api/v1/crm/member.json', async (c, next) => {
    const member = memberOf(c, world);
    // Before anything is stored.
    if (c.var.params['kavriloCardNo']) checkCard(c.var.params['kavriloCardNo']);
    // Guests and requests without a member pass through unchanged, and next leaves the answer to
    // the later handler of this path.
    if (member && !member.guest) changeProfile(world, member, c.var.params);
    await next();
  });

  app.post('/api/v1/reward/activity.json', async (c, next) => {
    const { type, marketing } = c.var.params;
    // Other types of activity belong to a later handler.
    if (type !== 'join') return next();
    const member = signedIn(c, world);
    join(member, marketing);
    return c.json({ membership: memberRecord(world, member).membership });
  });

  app.get('/api/v1/reward/membership.json', (c) => {
    const { membership } = memberRecord(world, signedIn(c, world));
    return answer(c, membership ? [membership] : []);
  });
};

/** The account whose password, one-time code or member ID the form holds. */
function provedAccount(world: World, form: Form): Member | undefined {
  const { type, username, countryCode, password, otp, code } = form;
  // An ID that the map lacks gives undefined, which equals no member's id.
  if (type === 'code') return world.members.find(({ id }) => id === memberIds.get(code));
  const contact = contactOf({ phone: username ?? form['phone'], email: form['email'] });
  const member = findAccount(world, contact, countryCode);
  // A one-time code proves the contact by itself, while a password counts for a confirmed account.
  // The reset code is tried last, so that a right password does not use it up.
  const isProved =
    type === 'otp'
      ? world.once.spendCode(contact, otp)
      : member &&
        isConfirmed(member) &&
        (passwordIs(world, member, password) || isResetCode(world, contact, password));
  return isProved ? member : undefined;
}

/** The code of a password reset opens the account once. */
const isResetCode = (world: World, contact: string, password: string | undefined) =>
  world.once.spendCode(contact, password, 'password');

/** For the links that name a member, by the number itself or as a token: "MTAx" is 101. */
export function memberByNumber(world: World, code: string): Member {
  // Both readings are tried at once: 'MTAx' gives NaN and 101, and '101' already matches by its
  // first reading.
  const numbers = [code, Buffer.from(code, 'base64').toString()].map(Number);
  const member = world.members.find(({ id }) => numbers.includes(id));
  if (member) return member;
  throw new Refusal(404, 'unknown-member', 'We do not know this member number.');
}

/** Makes the account of the verified contact, or completes the one that it has. */
function register(world: World, form: Form): Member {
  const contact = provedContact(world, form['token']);
  const member = findAccount(world, contact) ?? openAccount(world);
  // The proved contact is spread last and so replaces what the form says in that field. One with
  // an '@' is stored as email, otherwise as phone.
  changeAccount(world, member, { ...form, [contact.includes('@') ? 'email' : 'phone']: contact });
  join(member, form['marketing']);
  return member;
}
