/* Accounts that are made before their contact is confirmed by a code, some for the holder of a card. */
import { Refusal } from '../area.ts';
import type { Member } from '../records.ts';
import type { World } from '../world.ts';
import { accountOf, changeAccount, type Form, isConfirmed, join, openAccount } from './accounts.ts';

const FREE_CARDS = ['88019001'];

/** The form that has made the account. */
const forms = new WeakMap<Member, Form>();

/** Leaves an account that is in use as it is. */
export function openUnconfirmed(world: World, form: Form): void {
  const known = accountOf(world, form);
  if (known && isConfirmed(known)) return;
  const member = changeAccount(world, known ?? openAccount(world), form);
  member['verified'] = false;
  forms.set(member, { ...forms.get(member), ...form });
}

/** Makes a member of the account, with the card that it was made for. */
export function confirm(member: Member): void {
  const form = forms.get(member);
  if (!form || isConfirmed(member)) return;
  member['verified'] = true;
  const membership = join(member, form['marketing']);
  if (form['memberId']) membership['backendId'] = form['memberId'];
}

/** A card that nobody has yet comes with the token that binds it. */
export function lookUpCard(world: World, card: string): { exists: boolean; token?: string } {
  const isBound = world.members.some(({ membership }) => membership?.['backendId'] === card);
  const isFree = !isBound && FREE_CARDS.includes(card);
  return { exists: isBound || isFree, token: isFree ? world.once.makeToken(card) : undefined };
}

export function openForCard(world: World, form: Form): void {
  if (world.once.spendToken(form['token']) !== form['memberId']) {
    throw new Refusal(400, 'invalid-token', 'Please enter the number of your card again.');
  }
  openUnconfirmed(world, form);
}
