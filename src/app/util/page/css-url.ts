/** An address as a style value. Whatever could end the value early is percent-encoded. */
export function cssUrl(address: string): string {
  const encode = (sign: string) => `%${sign.charCodeAt(0).toString(16).padStart(2, '0')}`;
  return `url(${address.replace(/[ \t\n\r\f"'()\\]/g, encode)})`;
}
