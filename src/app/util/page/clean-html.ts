import DOMPurify from 'dompurify';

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
