/** Outside scripts as a deployment loads them: from another origin, at the providers' own addresses. */
import { readdirSync, readFileSync } from 'node:fs';
import { SITE } from './journey.ts';
import type { Visit } from './visit.ts';

/** By what the build settings say in development. Adyen's is a host. */
const TRUE_ADDRESSES: Record<string, string> = {
  '/stand-ins/cards/stripe.js': 'https://js.stripe.com/dahlia/stripe.js',
  '/stand-ins/cards/omise.js': 'https://cdn.omise.co/omise.js',
  '/stand-ins/cards/xendit.js': 'https://js.xendit.co/v1/xendit.min.js',
  '/stand-ins/cards/google-pay.js': 'https://pay.google.com/gp/p/js/pay.js',
  '/stand-ins/wallets': 'https://checkoutshopper-live.adyen.com',
  '/stand-ins/wallets/wechat.js': 'https://res.wx.qq.com/open/js/jweixin-1.6.0.js',
  '/stand-ins/wallets/google-pay-mini.js': 'https://microapps.google.com/apis/v1alpha/microapps.js',
};

const SETTING = /(["'`])(\/stand-ins\/[^"'`]+)\1/g;

let settings: { file: string; body: string } | undefined;

/** The built script that holds the settings, as an operator fills them in. */
function filledInSettings(): { file: string; body: string } {
  for (const file of readdirSync(SITE).filter((name) => name.endsWith('.js'))) {
    const source = readFileSync(`${SITE}/${file}`, 'utf8');
    if (!source.includes('/stand-ins/cards/stripe.js')) continue;
    const body = source.replace(SETTING, (setting, quote: string, path: string) =>
      path in TRUE_ADDRESSES ? quote + TRUE_ADDRESSES[path] + quote : setting,
    );
    return { file, body };
  }
  throw new Error(`No script in ${SITE} holds the build settings.`);
}

/** Call it before the first page opens. The stand-ins answer for the providers. */
export async function useTrueAddresses({ page, url }: Visit): Promise<void> {
  const { file, body } = (settings ??= filledInSettings());
  await page.route(`${url}/${file}`, (route) =>
    route.fulfill({ contentType: 'text/javascript', body }),
  );
  for (const [path, address] of Object.entries(TRUE_ADDRESSES)) {
    const isThere = ({ href }: URL) => href.startsWith(address);
    await page.route(isThere, async (route) => {
      const standIn = url + route.request().url().replace(address, path);
      const response = await route.fetch({ url: standIn });
      const headers = { ...response.headers(), 'access-control-allow-origin': '*' };
      await route.fulfill({ response, headers });
    });
  }
}
