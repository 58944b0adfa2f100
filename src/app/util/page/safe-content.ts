const FRAME_SCHEMES = ['https:', 'http:', 'blob:'];

/** The address when a frame may show it (relative, https, http or blob), else the empty text. */
export function safeFrameUrl(address: string | null | undefined): string {
  if (!address) return '';
  try {
    // Parsed as the browser will; the base only lets relative addresses pass.
    return FRAME_SCHEMES.includes(new URL(address, 'https://localhost').protocol) ? address : '';
  } catch {
    return '';
  }
}

/** HTML that shows the text as it is, for a place within other markup. */
export function htmlOfText(text: string): string {
  return new Option(text).innerHTML;
}

/** The words of outside HTML, without its markup. */
export function textOfHtml(html: string | null | undefined): string {
  const source = html ?? '';
  // Parsing is slow, and in a long list most rows are plain text.
  if (!/[<&]/.test(source)) return source.trim();
  // A paragraph ends without a blank of its own.
  const spaced = source.replace(/<(?:\/(?:p|div|li|h\d)|br)\b/gi, ' $&');
  return new DOMParser().parseFromString(spaced, 'text/html').body.textContent.trim();
}
