import type { FocusTrap } from '@angular/cdk/a11y';
import {
  type AfterContentInit,
  afterEveryRender,
  afterNextRender,
  Directive,
  ElementRef,
  inject,
  Injector,
  type OnDestroy,
} from '@angular/core';
import { DialogKit } from '../../platform/navigation/dialogs/dialog-kit';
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
  private readonly kit = inject(DialogKit);
  private readonly injector = inject(Injector);
  private readonly opener = document.activeElement;
  private trap?: FocusTrap;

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
    // Only a dialog that is the first page may open before the kit has arrived.
    if (this.kit.parts) this.closeIn();
    else void this.kit.load().then(() => openBoxes.has(this.box) && this.closeIn());
  }

  ngOnDestroy(): void {
    openBoxes.delete(this.box);
    this.trap?.destroy();
    if (this.opener instanceof HTMLElement) this.opener.focus({ preventScroll: true });
  }

  protected escape(event: Event): void {
    if (!event.defaultPrevented) this.outlets.closeTop();
  }

  private closeIn(): void {
    const { FocusTrapFactory } = this.kit.parts!;
    this.trap = this.injector.get(FocusTrapFactory).create(this.box, true);
    this.trap.attachAnchors();
  }

  private takeFocus(): void {
    this.box.focus({ preventScroll: true });
  }
}
