const SCRIPT_SCHEMES = ['javascript:', 'data:', 'vbscript:'];

/** Whether opening the address would run it as code. Links of other apps ("tel:") are fine. */
export function runsScript(url: string): boolean {
  try {
    return SCRIPT_SCHEMES.includes(new URL(url, location.href).protocol);
  } catch {
    return false;
  }
}

/** Opens the address in a new window that cannot reach back to this page. */
export function openWindow(url: string): void {
  if (!runsScript(url)) window.open(url, '_blank', 'noopener');
}
