import { Refusal } from './area.ts';
import { sumOf } from './ordering/money.ts';
import type { Json } from './records.ts';
import { pastBookings } from './seeds/members/ledger.ts';

export type Account = 'points' | 'tierPoints' | 'estamps' | 'stamps' | 'wallet';

/** One change of one balance. Further members are those of an activity record. */
export interface Booking extends Json {
  memberId: number;
  account: Account;
  change: number;
  /** "order", "earn", "redeem", "rollback" … */
  type: string;
  /** In ms; now, when it is missing. */
  time?: number;
}

export interface Entry extends Booking {
  time: number;
}

/** What every member has gained and spent. All balances and histories are read from here. */
export class Ledger {
  readonly #now: () => number;
  readonly #entries = new Map<number, Entry[]>();

  constructor(now: () => number) {
    this.#now = now;
  }

  /** Books all of it or, when a balance does not suffice, nothing. */
  book(...bookings: Booking[]): void {
    const balances = new Map<string, number>();
    for (const { memberId, account, change } of bookings) {
      const key = `${memberId} ${account}`;
      const balance = (balances.get(key) ?? this.balance(memberId, account)) + change;
      balances.set(key, balance);
    }
    if ([...balances.values()].some((balance) => balance < 0)) {
      throw new Refusal(406, 'balance-too-low', 'Your balance is too low for this.');
    }
    for (const booking of bookings) {
      this.#entriesOf(booking.memberId).push({ time: this.#now(), ...booking });
    }
  }

  balance(memberId: number, account: Account): number {
    return sumOf(this.entries(memberId, account), ({ change }) => change);
  }

  /** In the order in which they were booked. */
  entries(memberId: number, account: Account): Entry[] {
    return this.#entriesOf(memberId).filter((entry) => entry.account === account);
  }

  /** The seeded past begins at the clock of the first look, which a journey may have set. */
  #entriesOf(memberId: number): Entry[] {
    const entries = this.#entries.get(memberId) ?? pastBookings(memberId, this.#now());
    this.#entries.set(memberId, entries);
    return entries;
  }
}
