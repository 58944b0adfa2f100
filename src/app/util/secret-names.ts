/**
 * What signs a guest in, sets a new password or tells who somebody is, by its name in an address or
 * a record. It stays out of crash reports, of stored addresses and of those that others get to see.
 */
export const SECRET_NAMES = [
  ...['sid', 'session', 'sessionId', 'sessionToken', 'token', 'deviceId', 'password'],
  ...['memberId', 'phone', 'email', 'payment_intent_client_secret'],
];
