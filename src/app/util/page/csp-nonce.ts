/** The page's content-security nonce. A placeholder that the server did not fill counts as none. */
export function getCspNonce(): string | undefined {
  const nonce = document.querySelector<HTMLScriptElement>('script[nonce]')?.nonce;
  return nonce && !nonce.startsWith('{{') ? nonce : undefined;
}

/** An asynchronous script element that the page's content-security policy lets through. */
export function scriptElement(src: string): HTMLScriptElement {
  const script = Object.assign(document.createElement('script'), { async: true, src });
  const nonce = getCspNonce();
  if (nonce) script.nonce = nonce;
  return script;
}
