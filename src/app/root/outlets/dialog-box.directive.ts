import { FocusTrapFactory } from '@angular/cdk/a11y';
import {
  type AfterContentInit,
  afterEveryRender,
  afterNextRender,
  Directive,
  ElementRef,
  inject,
  type OnDestroy,
} from '@angular/core';
import { Outlets } from './outlets';

/** The open boxes; the keyboard belongs to the last. */
const openBoxes = new Set<HTMLElement>();

/** The box of a dialog route: takes the keyboard focus, keeps it inside, and gives it back. */
@Directive({
  selector: '[appDialogBox]',
  host: {
    role: 'dialog',
    'aria-modal': 'true',
    tabindex: '-1',
    '(keydown.escape)': 'escape($event)',
  },
})
export class DialogBoxDirective implements AfterContentInit, OnDestroy {
  private readonly outlets = inject(Outlets);
  private readonly box = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly trap = inject(FocusTrapFactory).create(this.box, true);
  private readonly opener = document.activeElement;

  constructor() {
    openBoxes.add(this.box);
    afterNextRender(() => {
      if (!this.box.contains(document.activeElement)) this.takeFocus();
    });
    // A control that goes away with its step of the dialog leaves the focus nowhere.
    afterEveryRender(() => {
      const isLost = document.activeElement === document.body;
      if (isLost && [...openBoxes].pop() === this.box) this.takeFocus();
    });
  }

  /** Before anything takes the focus: that lays out the page, which the anchors would undo. */
  ngAfterContentInit(): void {
    this.trap.attachAnchors();
  }

  ngOnDestroy(): void {
    openBoxes.delete(this.box);
    this.trap.destroy();
    if (this.opener instanceof HTMLElement) this.opener.focus({ preventScroll: true });
  }

  protected escape(event: Event): void {
    if (!event.defaultPrevented) this.outlets.closeTop();
  }

  private takeFocus(): void {
    this.box.focus({ preventScroll: true });
  }
}
