import { fromEvent, merge } from 'rxjs';

const FIELDS = 'input, textarea, select, iframe';

/** What the guest has filled in. A provider's frame, as for a card's number, tells only that he was in it. */
const filled = new WeakSet<Element>();

export function noteFilledFields(): void {
  merge(fromEvent(document, 'input', { capture: true }), fromEvent(window, 'blur')).subscribe(
    ({ target }) => {
      const field = target instanceof Element ? target : document.activeElement;
      if (field?.matches(FIELDS)) filled.add(field);
    },
  );
}

/** Whether something that he has filled in would go with the page on show. */
export function holdsFilledFields(): boolean {
  return [...document.querySelectorAll<HTMLInputElement>(FIELDS)].some(
    (field) => filled.has(field) && field.value !== '',
  );
}
