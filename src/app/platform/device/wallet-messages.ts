import { BUILD_SETTINGS } from '../../util/build-settings';
import { DELAYS } from '../../util/delays';
import type {
  ConsentAnswer,
  ConsentRequest,
  MiniProgramBridgeService,
  WalletBridge,
} from './mini-program-bridge.service';

/** The China wallet's answer to "getAuthCode". */
export interface WalletAuth {
  authCode?: string;
  /** The ids of the message templates, under any names. */
  _notifications?: Record<string, string>;
}

/** The code by which the wallet vouches for its user; null from one that keeps silent. */
export function askAuthCode(bridge: MiniProgramBridgeService): Promise<WalletAuth | null> {
  const params = [{ scopes: 'auth_base' }];
  return new Promise((resolve) =>
    bridge.invokeMethod('getAuthCode', params, resolve, DELAYS.walletAnswer),
  );
}

/** The templates that the wallet names, each once, else those of the build. */
export function templateIdsOf({ _notifications }: WalletAuth): string[] {
  const named = [...new Set(Object.values(_notifications ?? {}))];
  return named.length ? named : [...BUILD_SETTINGS.walletMessageTemplates];
}

/** Has the wallet ask whether it may send messages. Rejects where it has no popup for that. */
export function askForMessages(
  wallet: WalletBridge | null,
  request: Omit<ConsentRequest, 'callback'>,
  environment?: 'PRE',
): Promise<ConsentAnswer> {
  return new Promise((callback) => {
    const popup = wallet?.createSubscribeMessage?.(document.body, { ...request, callback });
    if (!popup) throw new Error('This wallet has no consent popup');
    if (environment) popup.requestSubscribeMessage(environment);
    else popup.requestSubscribeMessage();
  });
}
