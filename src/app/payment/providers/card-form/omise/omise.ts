/*
 * Loads Omise's script and wraps its callback for making tokens in a promise, for both the card
 * form and the Google button. The script puts `Omise` on the window, so it may be absent at any
 * call.
 */
import type { ConfigService } from '../../../../core/backend/profile/config.service';
import { BUILD_SETTINGS } from '../../../../util/build-settings';

/** A token, or an error with its `message`. */
export interface OmiseAnswer {
  object?: string;
  id?: string;
  card?: { security_code_check?: boolean };
  message?: string;
}

type TokenKind = 'card' | 'tokenization';

declare global {
  interface Window {
    Omise?: {
      setPublicKey(key?: string): void;
      createToken(
        kind: TokenKind,
        data: object,
        answered: (status: number, answer: OmiseAnswer) => void,
      ): void;
    };
  }
}

export const OMISE_MISSING = 'Omise js loaded failed';
export const INVALID_CARD = 'pay.components.omise.omise-credit-card-payment.invalid-credit-card';

/**
 * A failed load only leaves a warning. Callers need not wait for it or catch anything.
 */
export function loadOmise(configService: ConfigService): void {
  configService.loadLibrary(BUILD_SETTINGS.omiseScript, () => window.Omise).catch(console.warn);
}

/** Answers nothing when Omise's script is not there, and fetches it for the next press. */
export function createOmiseToken(
  configService: ConfigService,
  key: string | undefined,
  kind: TokenKind,
  data: object,
): Promise<OmiseAnswer | undefined> {
  // An error from Omise resolves as well, and its status is dropped, so the caller has to look at
  // `object` or `id` before it uses the answer.
  return new Promise((resolve) => {
    if (!window.Omise) {
      loadOmise(configService);
      return resolve(undefined);
    }
    // The key is held by the global object, so it is set before each token in case the last one
    // was made for another configuration.
    window.Omise.setPublicKey(key);
    window.Omise.createToken(kind, data, (_status, answer) => resolve(answer));
  });
}
