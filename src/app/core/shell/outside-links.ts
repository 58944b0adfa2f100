import { Capacitor } from '@capacitor/core';

const SCRIPT_SCHEMES = ['javascript:', 'data:', 'vbscript:'];

/** Whether opening the address would run it as code. Links of other apps ("tel:") are fine. */
export function runsScript(url: string): boolean {
  try {
    return SCRIPT_SCHEMES.includes(new URL(url, location.href).protocol);
  } catch {
    return false;
  }
}

/**
 * Opens the address in a new window that cannot reach back to this page. Safari lets one open only in the tap
 * itself, and not after a request or the closing of a menu: the guest then goes there in this one.
 */
export function openWindow(url: string): void {
  if (runsScript(url)) return;
  // With "noopener", a browser would not tell whether the window has opened.
  const opened = window.open(url, '_blank');
  if (opened) opened.opener = null;
  // The phone app shows the address itself, and never answers a window.
  else if (!Capacitor.isNativePlatform()) location.assign(url);
}
