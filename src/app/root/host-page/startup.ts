/**
 * The start-up script. It is bundled on its own into `assets/startup.js` and runs before every other
 * script of the page, so nothing that it imports may need the framework.
 */
import { installAnalyticsGuard } from './analytics-guard';
import { attempt } from './attempt';
import { addStyle, delayInit, dismissPreLoader, loadSheet, tessalyInit } from './brand-page';
import { askEarly } from './early-requests';
import { initFBA } from './facebook-pixel';
import { checkLog, disableLog, enableLog } from './log-switch';
import { loadWalletBridge } from './wallet-bridge';

window.dataLayer ??= [];
installAnalyticsGuard(window);

function gtag(): void {
  // eslint-disable-next-line prefer-rest-params -- a command travels as its argument list
  window.dataLayer?.push(arguments);
}

Object.assign(window, {
  addStyle,
  checkLog,
  delayInit,
  disableLog,
  dismissPreLoader,
  enableLog,
  gtag,
  initFBA,
  loadSheet,
  loadedAddress: location.href,
  tessalyInit,
} satisfies Partial<Window>);

attempt(loadWalletBridge);
attempt(askEarly);
