import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/** Puts the cursor into the first field of a step as it appears. */
@Directive({ selector: '[appFocusesFirstField]' })
export class FocusesFirstField {
  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    const focus = () => {
      // A message above it would take the cursor back, and the field be called empty.
      if (document.querySelector('[role=alertdialog]')) return;
      host.querySelector<HTMLElement>('input:enabled')?.focus();
    };
    afterNextRender({ write: focus });
  }
}
