import { Directive, ElementRef, inject } from '@angular/core';

const STEPS: Partial<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowUp: -1,
  ArrowRight: 1,
  ArrowDown: 1,
};

/**
 * The arrow keys lead round the radio buttons or tabs inside. They move the focus only, because a
 * choice may fold the group away or raise a question.
 */
@Directive({ selector: '[appArrowKeys]', host: { '(keydown)': 'move($event)' } })
export class ArrowKeysDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected move(event: KeyboardEvent): void {
    const step = STEPS[event.key];
    if (!step || event.altKey || event.metaKey) return;
    const members = Array.from(this.host.querySelectorAll<HTMLElement>('[role=radio], [role=tab]'));
    const position = members.findIndex((member) => member === event.target);
    members.at((position + step) % members.length)?.focus();
    event.preventDefault();
  }
}
