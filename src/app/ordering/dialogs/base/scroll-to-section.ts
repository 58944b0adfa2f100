/**
 * Scrolls to the element with the id "section-" and the number, and gives the focus to its heading.
 * It is looked up within one dialog, because those kept beneath have sections of their own.
 */
export function scrollToSection(dialog: HTMLElement, position: number): void {
  const section = dialog.querySelector<HTMLElement>(`[id="section-${position}"]`);
  if (!section) return;
  const heading = section.querySelector<HTMLElement>('h2, h3, h4') ?? section;
  heading.tabIndex = -1;
  heading.focus({ preventScroll: true });
  section.scrollIntoView({ behavior: 'smooth', block: 'start' });
}
