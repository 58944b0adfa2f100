import { parseUrl } from '../../../../core/backend/profile/own-hosts';

/**
 * The address in a scanned code, when it leads to one of the domains or a host below them. It is
 * read as a browser reads it, because the member's session goes wherever the browser goes.
 */
export function trustedTableUrl(code: string, domains: readonly string[]): URL | null {
  const url = parseUrl(code);
  if (url?.protocol !== 'https:' || url.username || url.password || url.port) return null;
  const { hostname } = url;
  return domains.some((domain) => `.${hostname}`.endsWith(`.${domain}`)) ? url : null;
}

/** Adds the session to the query, and leaves what is there as it was written. */
export function withSession(url: URL, sessionId: string): string {
  const signedIn = new URL(url);
  signedIn.search += `${url.search ? '&' : ''}session=${encodeURIComponent(sessionId)}`;
  return signedIn.href;
}
