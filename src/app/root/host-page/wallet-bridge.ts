import { BUILD_SETTINGS } from '../../util/build-settings';
import { scriptElement } from '../../util/page/csp-nonce';

/**
 * A page in a wallet's mini program gets the bridge to it only from a script that it loads itself.
 * The application reads the bridge as it starts, so it waits for this one.
 */
export function loadWalletBridge(): void {
  const { userAgent } = navigator;
  const address = BUILD_SETTINGS.walletBridgeScript;
  // WeChat's mini programs have a script of their own.
  const isWallet =
    /miniprogram|alipayconnect|alipayide/i.test(userAgent) && !/micromessenger/i.test(userAgent);
  if (!address || !isWallet) return;
  window.walletBridge = new Promise((ended) => {
    const script = scriptElement(address);
    script.onload = script.onerror = ended;
    document.head.append(script);
  });
}
