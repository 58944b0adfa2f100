import { getCspNonce } from '../../util/page/csp-nonce';
import { SECRET_NAMES } from '../../util/secret-names';
import { initFBA } from './facebook-pixel';
import { checkLog } from './log-switch';

/** Whether a document has loaded whose brand has not been told of a visit. */
let isVisitDue = false;

/**
 * Follows the loaded init document: leaves "/" for the brand's home, or applies its styles. The phone app
 * may have a home of its own.
 */
export function tessalyInit(appHome?: string): void {
  const { tessaly } = window;
  if (!tessaly) return;

  const siteHome = tessaly.context?.domain?.home;
  const target = siteHome && (appHome ?? siteHome);
  const home = tessaly.aliasUrl ? null : homeRedirect(target, location.href);
  if (home) return location.assign(home);

  if (tessaly.css) addStyle(tessaly.css);
  tessaly.sheets?.forEach(loadSheet);
  isVisitDue = true;
  checkLog();
}

/** Where a visit to the bare address is sent, with its query; null when it stays. */
export function homeRedirect(home: string | null | undefined, address: string): string | null {
  const page = new URL(address);
  if (!home || page.pathname !== '/') return null;
  try {
    const target = new URL(home, page);
    // A home at "/" would reload for ever, and a "javascript:" one would run as code.
    const isSamePage = target.host === page.host && target.pathname === '/';
    if (isSamePage || ![page.protocol, 'https:', 'http:'].includes(target.protocol)) return null;
    if (!home.includes('?')) target.search = page.search;
    return target.href;
  } catch {
    return null;
  }
}

/** Adds the text of a style sheet behind all others. */
export function addStyle(css: string): void {
  const style = document.createElement('style');
  document.head.append(Object.assign(style, { textContent: css, nonce: getCspNonce() ?? '' }));
}

/** Links a style sheet behind all others. */
export function loadSheet(href: string): void {
  const link = document.createElement('link');
  document.head.append(
    Object.assign(link, { rel: 'stylesheet', type: 'text/css', media: 'all', href }),
  );
}

/**
 * Starts the brand's pixel, which reads the address: so the application calls this with each page,
 * and the first one counts whose address keeps the guest's secrets.
 */
export function delayInit(): void {
  const query = new URLSearchParams(location.search);
  if (!isVisitDue || SECRET_NAMES.some((name) => query.has(name))) return;
  isVisitDue = false;
  initFBA(window.tessaly?.context?.fbPixel);
}

export function dismissPreLoader(): void {
  if (window.tessaly) window.tessaly.preloader = null;
  document.getElementById('preloader')?.classList.add('preloader-hidden');
}
