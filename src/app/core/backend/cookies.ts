/**
 * Reads and writes the page's cookies by name, with both functions encoding the name alike so that
 * one finds what the other stored.
 */
export function readCookie(name: string): string | null {
  const start = `${encodeURIComponent(name)}=`;
  const cookie = document.cookie.split('; ').find((pair) => pair.startsWith(start));
  if (!cookie) return null;
  const value = cookie.slice(start.length);
  try {
    return decodeURIComponent(value);
  } catch {
    return value; // Written by somebody who does not encode.
  }
}

/** Null removes the cookie. */
export function writeCookie(name: string, value: string | null): void {
  const pair = `${encodeURIComponent(name)}=${encodeURIComponent(value ?? '')}; path=/`;
  // A max-age of 0 makes the browser discard the cookie at once; without one it lasts for the
  // browser session.
  document.cookie = value === null ? `${pair}; max-age=0` : pair;
}
