const SECRETS = 'sid|sessionId|sessionToken';
const SECRET_NAME = new RegExp(`^(${SECRETS})$`, 'i');
/** A secret inside a text: in an address, also an encoded one, in JSON or in "{key=value, ...}". */
const SECRET_IN_TEXT = new RegExp(
  `((?:\\b|%3F|%26)(?:${SECRETS})"?\\s*(?:[=:]|%3D)\\s*"?)[^&#,"}\\s]+`,
  'gi',
);
const MASK = '***';

/** A replacer for `JSON.stringify`: whoever reads a session id can act as the member. */
export function maskSessions(name: string, value: unknown): unknown {
  if (value && SECRET_NAME.test(name)) return MASK;
  return typeof value === 'string' ? value.replace(SECRET_IN_TEXT, `$1${MASK}`) : value;
}
