import { BUILD_SETTINGS } from '../../util/build-settings';
import { scriptElement } from '../../util/page/csp-nonce';
import { MINI_PROGRAM_AGENT, WECHAT_AGENT } from '../../util/page/wallet-agents';

/**
 * A page in a wallet's mini program gets the bridge to it only from a script that it loads itself.
 * The application reads the bridge as it starts, so it waits for this one.
 */
export function loadWalletBridge(): void {
  const { userAgent } = navigator;
  const address = BUILD_SETTINGS.walletBridgeScript;
  // WeChat's mini programs have a script of their own.
  const isWallet = MINI_PROGRAM_AGENT.test(userAgent) && !WECHAT_AGENT.test(userAgent);
  if (!address || !isWallet) return;
  window.walletBridge = new Promise((ended) => {
    const script = scriptElement(address);
    script.onload = script.onerror = ended;
    document.head.append(script);
  });
}
