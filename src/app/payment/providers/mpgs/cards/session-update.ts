/** What the gateway answers when it is asked to take the card from its fields. */
export interface SessionUpdate {
  status?: string;
  session?: { id?: string };
  /** The fields that are wrong, or the `message` of a failure. */
  errors?: Partial<Record<string, string>>;
}

/** Only the first that is wrong is named. */
const FIELD_ALERTS = {
  cardNumber: 'pay.components.mpgs.credit-card-alert.card-number-error',
  expiryYear: 'pay.components.mpgs.credit-card-alert.expiry-year-invalid',
  expiryMonth: 'pay.components.mpgs.credit-card-alert.expiry-month-invalid',
  securityCode: 'pay.components.mpgs.credit-card-alert.security-code-invalid',
};

const FAILURE_ALERTS: Partial<Record<string, string>> = {
  request_timeout: 'pay.components.mpgs.credit-card-alert.session-update-fail-request-timeout',
  system_error: 'pay.components.mpgs.credit-card-alert.session-update-fail-system-error',
};

/** The field that `updateAlert` names, as the gateway's script calls it. */
export function wrongField({ errors = {} }: SessionUpdate): string | undefined {
  const wrong = Object.keys(FIELD_ALERTS).find((field) => errors[field]);
  return wrong && `card.${wrong === 'cardNumber' ? 'number' : wrong}`;
}

/** What the guest is told about an answer, if anything. */
export function updateAlert(
  { status, errors = {} }: SessionUpdate,
  translate: (key: string) => string,
): string | undefined {
  if (!status) return translate('pay.components.mpgs.credit-card-alert.session-update-fail');
  if (status === 'fields_in_error') {
    const wrong = Object.entries(FIELD_ALERTS).find(([field]) => errors[field]);
    return wrong && translate(wrong[1]);
  }
  const failure = FAILURE_ALERTS[status];
  return failure && translate(failure) + (errors['message'] ?? '');
}
