/**
 * The element of that id in the component's own page. Beneath a page in a dialog lies another one,
 * which may have the same element.
 */
export function buttonPlace(component: HTMLElement, id: string): HTMLElement | null {
  for (let part = component.parentElement; part; part = part.parentElement) {
    const place = part.querySelector<HTMLElement>(`#${id}`);
    if (place) return place;
  }
  return null;
}
