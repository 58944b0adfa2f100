import { BUILD_SETTINGS } from '../../util/build-settings';
import { scriptElement } from '../../util/page/csp-nonce';

/** The pixel's command function. It queues until the library arrives and sets `callMethod`. */
interface PixelCommand {
  (...command: unknown[]): void;
  queue: unknown[][];
  callMethod?: (...command: unknown[]) => void;
}

declare global {
  interface Window {
    fbq?: PixelCommand;
    _fbq?: PixelCommand;
  }
}

/** Reports a page view to the brand's pixel, installing it on first use. */
export function initFBA(pixelId?: string | number): void {
  if (!pixelId) return;
  const fbq = window.fbq ?? installPixel();
  fbq('init', pixelId);
  fbq('track', 'PageView');
}

function installPixel(): PixelCommand {
  const fbq: PixelCommand = Object.assign(
    (...command: unknown[]) => {
      if (fbq.callMethod) fbq.callMethod(...command);
      else fbq.queue.push(command);
    },
    { queue: [], loaded: true, version: '2.0' },
  );
  window.fbq = Object.assign(fbq, { push: fbq });
  window._fbq ??= fbq;

  const address = BUILD_SETTINGS.facebookPixelScript;
  if (address) document.querySelector('script')?.before(scriptElement(address));
  return fbq;
}
