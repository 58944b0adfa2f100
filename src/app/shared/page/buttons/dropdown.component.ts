import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  inject,
  Input,
  type OnDestroy,
  Output,
} from '@angular/core';

/** Where each key moves the focus, from a position in a menu of some length. */
const MOVES: Record<string, ((position: number, length: number) => number) | undefined> = {
  ArrowDown: (position, length) => (position + 1) % length,
  ArrowUp: (position) => Math.max(position, 0) - 1,
  Home: () => 0,
  End: () => -1,
};

/**
 * An open menu below its button; the host shows it with `@if` and fills it with `role="menuitem"`
 * buttons. It takes the focus when it appears and gives it back when it goes.
 */
@Component({
  selector: 'app-dropdown',
  template: `
    <div class="backdrop" aria-hidden="true" (click)="dismissed.emit()"></div>
    <div class="panel">
      <ng-content select="[heading]" />
      <div role="menu" [attr.aria-label]="label"><ng-content /></div>
    </div>
  `,
  styleUrl: './dropdown.component.scss',
  host: { '(keydown)': 'keyPressed($event)' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DropdownComponent implements AfterViewInit, OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  @Input({ required: true }) opener!: HTMLElement;
  @Input({ required: true }) label!: string;
  @Output() readonly dismissed = new EventEmitter<void>();

  private get entries(): HTMLElement[] {
    return Array.from(this.host.querySelectorAll('[role^="menuitem"]'));
  }

  ngAfterViewInit(): void {
    this.entries.at(0)?.focus();
  }

  ngOnDestroy(): void {
    // Not when the focus has moved on, into a dialog for instance.
    const focused = document.activeElement;
    if (focused === document.body || this.host.contains(focused)) this.opener.focus();
  }

  protected keyPressed(event: KeyboardEvent): void {
    const move = MOVES[event.key];
    if (move) {
      event.preventDefault();
      const { entries } = this;
      const position = entries.findIndex((entry) => entry === event.target);
      entries.at(move(position, entries.length))?.focus();
    } else if (event.key === 'Escape' || event.key === 'Tab') {
      // A dialog around the menu stays open, and Tab goes on from the button.
      event.stopPropagation();
      this.opener.focus();
      this.dismissed.emit();
    }
  }
}
