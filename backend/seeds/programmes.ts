import type { InitDocument } from '../records.ts';

type Context = InitDocument['context'];

/**
 * Other programmes of Half Moon, by the name before "localhost" in the address. Each is laid over the
 * context, record by record, and is an origin of its own; the accounts are the same.
 */
export const programmes: Partial<Record<string, { [Member in keyof Context]?: object }>> = {
  /** Members sign in by one-time code alone. */
  otp: { crm: { loginChannels: ['otp'] } },
  /** The e-mail address is what a programme verifies. */
  email: { crm: { verificationType: 'email' } },
  /** An outside programme signs in too. */
  oauth: { crm: { loginChannels: ['tessaly', 'oauth'] } },
  /** Sign-in asks for everything at once. */
  direct: { crm: { type: 'tarnix300' } },
  /** Members sign in by address, and may bring a card along. */
  pentavio: {
    crm: { type: 'pentavio', verificationType: 'email' },
    config: { data: { crm: { pentavioEnableBindCard: true } } },
  },
};
