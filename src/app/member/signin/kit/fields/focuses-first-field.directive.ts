import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/** Puts the cursor into the first field of a step as it appears. */
@Directive({ selector: '[appFocusesFirstField]' })
export class FocusesFirstField {
  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    afterNextRender({ write: () => host.querySelector<HTMLElement>('input:enabled')?.focus() });
  }
}
