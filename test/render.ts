import { ApplicationRef, createComponent, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';

/** The text of an element, on one line. */
export const words = (element: Element) => element.textContent.replace(/\s+/g, ' ').trim();

/** Draws a component with the inputs, in the TestBed that is set up. Every reading redraws first. */
export function render<T>(type: Type<T>, inputs: Partial<T> = {}) {
  // Not a fixture, which would start the component before it has its inputs.
  const app = TestBed.inject(ApplicationRef);
  const ref = createComponent(type, { environmentInjector: app.injector });
  const host: HTMLElement = document.body.appendChild(ref.location.nativeElement);
  app.attachView(ref.hostView);
  onTestFinished(() => {
    ref.destroy();
    host.remove();
  });

  const set = (changes: Partial<T> = {}) => {
    for (const [name, value] of Object.entries(changes)) ref.setInput(name, value);
    app.tick();
  };
  const all = <E extends HTMLElement>(selector: string) => {
    set();
    return Array.from(host.querySelectorAll<E>(selector));
  };
  set(inputs);

  return {
    component: ref.instance,
    set,
    all,
    destroy: () => ref.destroy(),
    texts: (selector: string) => all(selector).map(words),
    /** Taps the button that holds the text. */
    tap(text: string) {
      const button = all('button').find((each) => words(each).includes(text));
      if (!button) throw new Error(`No button "${text}" in: ${words(host)}`);
      button.click();
    },
  };
}
