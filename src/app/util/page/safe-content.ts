import DOMPurify from 'dompurify';

const FRAME_SCHEMES = ['https:', 'http:', 'blob:'];

/** A style sheet would restyle the whole page, and a form could ask for a password in our name. */
const PAGE_TAGS = ['style', 'form', 'input', 'textarea', 'select', 'button'];

/** Outside HTML without anything that runs or asks. Links, their targets and inline styles stay. */
export function cleanHtml(html: string | null | undefined): string {
  return DOMPurify.sanitize(html ?? '', { ADD_ATTR: ['target'], FORBID_TAGS: PAGE_TAGS });
}

/** Outside vector markup, cleaned and parsed. It stands inside an `svg`, or symbols would be lost. */
export function cleanSvg(markup: string): DocumentFragment | null {
  return DOMPurify.sanitize(`<svg>${markup}</svg>`, {
    USE_PROFILES: { svg: true, svgFilters: true },
    // Symbols are named after what they show ("location", "close"), which the guard against
    // shadowed document members would strip; an SVG element's id cannot shadow one.
    SANITIZE_DOM: false,
    RETURN_DOM_FRAGMENT: true,
  });
}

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

/** The words of outside HTML, without its markup. */
export function textOfHtml(html: string | null | undefined): string {
  const source = html ?? '';
  // Parsing is slow, and in a long list most rows are plain text.
  if (!/[<&]/.test(source)) return source.trim();
  // A paragraph ends without a blank of its own.
  const spaced = source.replace(/<(?:\/(?:p|div|li|h\d)|br)\b/gi, ' $&');
  return new DOMParser().parseFromString(spaced, 'text/html').body.textContent.trim();
}
