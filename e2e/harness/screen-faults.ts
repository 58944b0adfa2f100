/*
 * Polls the open page until a check run inside it finds nothing wrong, or until time runs out, and
 * hands back the faults of the last look as sentences. Each look starts afresh, so a passing state
 * such as a spinner counts only if it is still there at the end. The check travels to the page as
 * source text, so it can use nothing from this module.
 */
import { setTimeout as pause } from 'node:timers/promises';
import type { Visit } from './visit.ts';

const PATIENCE = 15_000;

/** What no screen may show for long, whatever it is about. */
export async function screenFaults({ page }: Visit): Promise<string[]> {
  const deadline = Date.now() + PATIENCE;
  for (;;) {
    const faults = await page.evaluate(findFaults);
    if (!faults.length || Date.now() > deadline) return faults;
    await pause(100);
  }
}

/** Runs in the page. */
function findFaults(): string[] {
  // The width test drops boxes of one pixel or less, and inline elements, whose clientWidth is 0.
  const isSeen = (element: Element) =>
    element.checkVisibility({ visibilityProperty: true }) && element.clientWidth > 1;
  const all = <E extends HTMLElement>(selector: string) =>
    [...document.querySelectorAll<E>(selector)].filter(isSeen);
  const named = ({ localName, className }: HTMLElement) => `${localName}.${String(className)}`;
  const WORDS = ['aria-label', 'placeholder', 'alt', 'title'];
  // Two dots at least: "cart.empty.title" matches, "example.com" and "Total: 1.5.2" do not.
  const KEY = /^[a-z][\w-]*(\.[\w-]+){2,}$/i;
  const PICTURES = 'img, svg, canvas, video, iframe, embed';
  const BARS = 'app-nav-bar, app-tab-bar';

  const elements = all('body *');
  const wordsOf = (element: Element) => [
    ...[...element.childNodes].map((node) => (node.nodeType === 3 ? (node.nodeValue ?? '') : '')),
    ...WORDS.map((name) => element.getAttribute(name) ?? ''),
  ];
  const keys = elements.flatMap(wordsOf).filter((words) => KEY.test(words.trim()));
  // An image without a source is also complete with no width; currentSrc keeps it out.
  const broken = all<HTMLImageElement>('img').filter(
    ({ complete, naturalWidth, currentSrc }) => complete && !naturalWidth && currentSrc,
  );
  // A strip of cards may move sideways; what scrolls down may not.
  const sideways = elements.filter((element) => {
    // One pixel is left for rounding: at a clientWidth of 390, 391 passes and 392 does not.
    if (element.scrollWidth <= element.clientWidth + 1) return false;
    if (element.scrollHeight <= element.clientHeight + 1) return false;
    const { overflowX, overflowY } = getComputedStyle(element);
    return [overflowX, overflowY].every((overflow) => /auto|scroll/.test(overflow));
  });
  const busy = all(
    '.cdk-overlay-container app-progress-dialog, app-directory-progress-dialog, app-context-splash-page > *',
  );
  // With no pane at all, every() holds, so a lone backdrop counts too.
  const isBackdropAlone =
    all('.cdk-overlay-backdrop-showing').length > 0 &&
    all('.cdk-overlay-pane').every((pane) => !pane.innerText.trim());

  // While a dialog is open, only its own content counts, so an empty one is reported despite a
  // full page behind it.
  const dialog = all('[role=dialog], [role=alertdialog]').at(-1);
  const content = [...(dialog ?? document.body).querySelectorAll<HTMLElement>('*')].filter(
    (element) =>
      isSeen(element) &&
      !element.closest(BARS) &&
      (element.matches(PICTURES) || wordsOf(element).some((words) => words.trim())),
  );
  return [
    ...keys.map((key) => `The raw key ${key}`),
    ...broken.map(({ src }) => `No picture at ${src}`),
    ...sideways.map((element) => `Scrolls sideways: ${named(element)}`),
    ...busy.map((element) => `Stays over the page: ${named(element)}`),
    ...(isBackdropAlone ? ['A shadow stays over the page'] : []),
    ...(document.documentElement.scrollWidth > innerWidth ? ['The page is too wide'] : []),
    ...(content.length ? [] : ['Nothing to see']),
  ];
}
