import { SECRET_NAMES } from '../../../util/secret-names';

/** With the `key` of a table, which orders there. Everywhere else that is needed. */
const SECRETS = [...SECRET_NAMES, 'key'].join('|');
const SECRET_NAME = new RegExp(`^(${SECRETS})$`, 'i');
/** A secret inside a text: in an address, also an encoded one, in JSON or in "{key=value, ...}". */
const SECRET_IN_TEXT = new RegExp(
  `((?:\\b|%3F|%26)(?:${SECRETS})"?\\s*(?:[=:]|%3D)\\s*"?)[^&#,"}\\s]+`,
  'gi',
);
/** A password goes into one address, and may hold any sign but the "&" that ends it. */
const PASSWORD_IN_ADDRESS = /([?&]password=)[^&]*/gi;
const MASK = '***';

/** A replacer for `JSON.stringify`: whoever reads one of these can act as the guest. */
export function maskSessions(name: string, value: unknown): unknown {
  if (value && SECRET_NAME.test(name)) return MASK;
  if (typeof value !== 'string') return value;
  return [PASSWORD_IN_ADDRESS, SECRET_IN_TEXT].reduce(
    (text, secret) => text.replace(secret, `$1${MASK}`),
    value,
  );
}
