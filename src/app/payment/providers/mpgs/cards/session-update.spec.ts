/*
 * Checks which alert, if any, `updateAlert` gives for several gateway answers.
 */
import { updateAlert } from './session-update';

/**
 * The space at the end shows where the gateway's own message is joined on, as in `system-error
 * Down`.
 */
const lastPart = (key: string) => `${key.split('.').at(-1)} `;

it.each([
  [{ status: 'ok' }, undefined],
  [
    { status: 'fields_in_error', errors: { securityCode: 'x', expiryMonth: 'x' } },
    'expiry-month-invalid ',
  ],
  [{ status: 'fields_in_error', errors: { nameOnCard: 'x' } }, undefined],
  [
    { status: 'system_error', errors: { message: 'Down' } },
    'session-update-fail-system-error Down',
  ],
  [{ status: 'request_timeout' }, 'session-update-fail-request-timeout '],
  [{}, 'session-update-fail '],
])('%j is told as %s', (update, alert) => {
  expect(updateAlert(update, lastPart)).toBe(alert);
});
