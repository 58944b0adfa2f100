/** The apps that host the page. Each needs its user agent too, and must be there before the first page. */
import { walletScript } from '../../backend/payments/wallet-providers.ts';
import type { Visit, VisitOptions } from './visit.ts';

const inApp = (name: string): VisitOptions => ({
  userAgent: `Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 Chrome/126.0 Mobile ${name}`,
});

export const IN_MINI_PROGRAM = inApp('MiniProgram');
export const IN_GOOGLE_PAY = inApp('gpay-microapps');
export const IN_WECHAT = inApp('MicroMessenger/8.0');
export const IN_WECHAT_ON_IPHONE: VisitOptions = {
  userAgent:
    'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148 MicroMessenger/8.0',
};

/** Only a wallet's web view knows this address. The script brings the bridge to the mini program. */
const BRIDGE_SCRIPT = 'https://appx/web-view.min.js';

/** A wallet such as "gcash". It pays on a sheet with Pay, Decline and Cancel. */
export async function installMiniProgram({ page }: Visit, wallet: string): Promise<void> {
  const script = { contentType: 'text/javascript', body: walletScript('mini-program', wallet) };
  await page.route(BRIDGE_SCRIPT, (route) => route.fulfill(script));
  await page.addInitScript((name) => localStorage.setItem('miniContainer', name), wallet);
}
