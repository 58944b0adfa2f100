import { findAccount, type Form } from '../accounts/accounts.ts';
import { Refusal } from '../area.ts';
import type { Account } from '../ledger.ts';
import type { Member } from '../records.ts';
import { bilingual } from '../seeds/brand/writing.ts';
import type { World } from '../world.ts';

/** The member with this number, who is to get something. The calling code may come without its "+". */
export function friendOf(world: World, giver: Member, { countryCode = '', phone }: Form): Member {
  const friend = findAccount(world, phone ?? '', `+${countryCode.replace('+', '')}`);
  if (!friend?.membership) {
    throw new Refusal(404, 'unknown-friend', 'No member has this phone number.');
  }
  if (friend === giver) throw new Refusal(406, 'own-number', 'This is your own phone number.');
  return friend;
}

/** Books what one member gives to the other, whole or not at all. */
export function give(
  { ledger }: World,
  account: Account,
  from: Member,
  to: Member,
  amount: string | undefined,
): void {
  const change = Number(amount);
  if (!Number.isInteger(change) || change <= 0) {
    throw new Refusal(406, 'invalid-amount', 'Please choose a whole number above 0.');
  }
  const reward = bilingual('name', 'Gift to a friend|送給好友');
  const gift = bilingual('name', 'Gift from a friend|好友送贈');
  ledger.book(
    { memberId: from.id, account, change: -change, type: 'redeem', reward },
    { memberId: to.id, account, change, type: 'earn', reward: gift },
  );
}
