declare global {
  interface Window {
    /** Set by a redemption in a dialog over the list, which then brings itself up to date. */
    reload?: boolean | null;
  }
}

export function askForReload(): void {
  window.reload = true;
}

/** True once for each time that was asked. */
export function takeReload(): boolean {
  const isAsked = !!window.reload;
  window.reload = null;
  return isAsked;
}
