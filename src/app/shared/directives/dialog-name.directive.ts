import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

let nextId = 0;

/**
 * Names the dialog or bottom sheet around it for screen readers. Of several such elements in one
 * dialog the first that has a text wins, so a message can stand in for a missing heading.
 */
@Directive({ selector: '[appDialogName]' })
export class DialogNameDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    // No sooner: a bottom sheet's first check comes after its content's, and clears the attribute.
    afterNextRender(() => this.nameDialog());
  }

  private nameDialog(): void {
    const dialog = this.element.closest('[role="dialog"], [role="alertdialog"]');
    if (!dialog || dialog.hasAttribute('aria-labelledby') || !this.element.textContent?.trim())
      return;
    this.element.id ||= `dialog-name-${nextId++}`;
    dialog.setAttribute('aria-labelledby', this.element.id);
  }
}
