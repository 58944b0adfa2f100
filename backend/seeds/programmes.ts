import type { InitDocument } from '../records.ts';
import { crm, regFields } from './brand/programme.ts';

type Context = InitDocument['context'];
/** Settings are checked by name; the rest may be any record. */
type Overlay = { [Member in keyof Context]?: Member extends 'config' ? Context[Member] : object };

const fieldsNamed = (...names: string[]) => regFields.filter(({ name }) => names.includes(name));

const LANGUAGES = ['en', 'zh', 'zh-cn', 'th', 'id', 'ms'];

/**
 * Other programmes of Half Moon, by the name before "localhost" in the address. Each is laid over the
 * context, record by record, and is an origin of its own; the accounts are the same.
 */
export const programmes: Partial<Record<string, Overlay>> = {
  /** Members sign in by one-time code alone. */
  otp: { crm: { loginChannels: ['otp'] } },
  /** The e-mail address is what a programme verifies. */
  email: { crm: { verificationType: 'email' } },
  /** An outside programme signs in too. */
  oauth: { crm: { loginChannels: ['tessaly', 'oauth'] } },
  /** Members can pay from the e-wallet, which makes it everybody's first way to pay. */
  wallet: { crm: { features: [...(crm['features'] as string[]), 'ecredit'] } },
  /** Sign-in asks for everything at once. */
  direct: { crm: { type: 'tarnix300' } },
  /** Members sign in by address, and may bring a card along. */
  pentavio: {
    crm: { type: 'pentavio', verificationType: 'email' },
    config: { data: { crm: { pentavioEnableBindCard: true } } },
  },
  /** One form registers, and is offered where members sign in by phone. */
  quadrell: {
    crm: { type: 'quadrell' },
    config: { data: { crm: { initLoginType: 'phone' } } },
    form: { regFields: fieldsNamed('phone', 'email', 'birthdate') },
  },
  /** A forgotten password is set on a page of the programme's own. */
  vistrelle: {
    crm: {
      type: 'vistrelle',
      extra: { otpLength: 4 },
      links: { forgetpw: { url: '/files/forgotten-password.html' } },
    },
  },
  /** The member's number is all that sign-in asks for. */
  'member-id': { crm: { type: 'olvane' } },
  /** Guests choose among all languages. */
  languages: { languages: LANGUAGES, brand: { languages: LANGUAGES } },
};
