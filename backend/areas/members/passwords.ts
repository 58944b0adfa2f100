/*
 * Resets a forgotten password and changes a present one. The actions of the POST route follow each
 * other: a request sends a code or a link, verifyByOtp trades the code for a token, and resetByOtp
 * spends the token on a new password. The PUT route takes such a token too, or else works on the
 * signed-in member. Codes and tokens are kept in world.once, and the helpers below decide which of
 * them count.
 */
import {
  accountOf,
  changeAccount,
  codeLength,
  contactOf,
  findAccount,
  type Form,
  passwordIs,
  provedContact,
  signedIn,
  wrongCode,
} from '../../accounts/accounts.ts';
import { answer, type Area, Refusal } from '../../area.ts';
import { initOf } from '../../init-of.ts';
import type { InitDocument, Member } from '../../records.ts';
import type { World } from '../../world.ts';

const RESET_PAGE = '/auth/login/brand/1/forgetPassword';

/** Resetting and changing a password. */
export const passwords: Area = (app, world) => {
  app.post('/api/v1/store/password.json', (c) => {
    const form = c.var.params;
    const contact = contactOf(form);
    // Returns before any account is looked up: the code alone counts here, and the account is
    // found when the token is used.
    if (form['action'] === 'verifyByOtp') {
      if (!world.once.spendCode(contact, form['token'])) throw wrongCode(401);
      const token = world.once.makeToken(contact);
      return c.json({ token, data: { token } });
    }
    const isReset = form['action'] === 'resetByOtp';
    // With a token the contact comes from the token, not from the form, and memberOfToken throws
    // its own 404. The plain 404 below is thus for a requested reset of an unknown contact.
    const member = isReset ? memberOfToken(world, form) : accountOf(world, form);
    if (!member) return c.text('MEMBER_NOT_FOUND', 404);
    if (isReset) changeAccount(world, member, { password: form['password'] });
    else sendReset(world, form, initOf(world, c.req.url));
    return answer(c, { success: true, cardNo: member['cardNo'] });
  });

  app.put('/api/v1/crm/password.json', (c) => {
    const form = c.var.params;
    const member =
      form['action'] === 'resetByOtp' ? memberOfToken(world, form) : signedIn(c, world);
    // Comes before changeAccount, so that a wrong original leaves the password as it was.
    if (form['action'] === 'resetInApp' && !knowsPassword(world, member, form['original'])) {
      throw new Refusal(400, 'wrong-password', 'The present password is not right.');
    }
    changeAccount(world, member, { password: form['password'] });
    return answer(c, { success: true });
  });
};

function memberOfToken(world: World, { token }: Form): Member {
  const member = findAccount(world, provedContact(world, token));
  if (member) return member;
  throw new Refusal(404, 'unknown-member', 'This account is gone.');
}

/** Who has forgotten the password gives the code that was sent instead. */
function knowsPassword(world: World, member: Member, original: string | undefined): boolean {
  // The password is tried before the codes, so that a right one spends none. The use 'original' is
  // counted apart from 'password' at sign-in, so one code can serve once for each.
  const contacts = [member['phone'], member['email']].map((contact) => String(contact));
  return (
    passwordIs(world, member, original) ||
    contacts.some((contact) => world.once.spendCode(contact, original, 'original'))
  );
}

/** The partners' codes are all of one length. */
const PARTNERS = ['pentavio', 'quadrell', 'vistrelle', 'olvane'];

function sendReset(world: World, form: Form, init: InitDocument): void {
  const to = contactOf(form);
  const length = codeLength(init);
  const isPartner = PARTNERS.includes(String(init.context.crm['type']));
  // A phone outside the partner programmes gets a code of the default length, registered for three
  // uses that are spent separately.
  if (form['type'] !== 'email' && !isPartner) {
    return world.once.sendCode(to, undefined, ['proof', 'password', 'original']);
  }
  // The text 'true' asks for a link instead of a code. Its token is made already, so the step that
  // trades a code for one falls away.
  if (form['IsSendResetUrlBySMS'] !== 'true') return world.once.sendCode(to, length);
  const link = `${RESET_PAGE}?token=${world.once.makeToken(to)}`;
  world.outbox.push({ to, text: `Choose a new password at ${link}` });
}
