import { randomUUID } from 'node:crypto';

const DIGITS = '12345678';

/** An SMS or an e-mail that the back end would have sent. */
export interface Message {
  /** A phone number without its calling code, or an address. */
  to: string;
  text: string;
}

/** What a code may open. That of a password reset also stands in for the old password, twice. */
type Use = 'proof' | 'password' | 'original';

/** Codes and tokens. Each holds for the number or address that it was made for, and only once. */
export class Once {
  readonly #outbox: Message[];
  readonly #codes = new Map<string, string>();
  readonly #tokens = new Map<string, string>();

  constructor(outbox: Message[]) {
    this.#outbox = outbox;
  }

  sendCode(to: string, length = DIGITS.length, uses: Use[] = ['proof']): void {
    const code = DIGITS.slice(0, length);
    for (const use of uses) this.#codes.set(`${use} ${to}`, code);
    this.#outbox.push({ to, text: `Your Half Moon code is ${code}.` });
  }

  /** Whether this is the code that was sent there. A wrong guess does not use it up. */
  spendCode(to: string, code: string | undefined, use: Use = 'proof'): boolean {
    const key = `${use} ${to}`;
    return !!code && this.#codes.get(key) === code && this.#codes.delete(key);
  }

  /** Proof that its holder has read what was sent to the contact. */
  makeToken(contact: string): string {
    const token = randomUUID();
    this.#tokens.set(token, contact);
    return token;
  }

  /** The contact that the token was made for. */
  spendToken(token = ''): string | undefined {
    const contact = this.#tokens.get(token);
    this.#tokens.delete(token);
    return contact;
  }
}
