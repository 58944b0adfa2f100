/*
 * Draws a bar of tabs and reports which one is wanted, without changing the selection itself. A
 * click or an arrow key emits an index, and the host has to pass it back through `selected`.
 * `reveal` goes by that input, so it finds the new tab only after the binding has been updated.
 */
import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  EventEmitter,
  inject,
  Input,
  Output,
  type QueryList,
  ViewChildren,
} from '@angular/core';
import { MainContext } from '../../../../core/context/main-context';
import type { Item } from '../../../../model/menu/item';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';

/** A tab for each entry of a line. The host draws the panels. */
@Component({
  selector: 'app-item-tabs',
  imports: [LocaleStringPipe],
  template: `
    @for (item of items; track item) {
      <button
        #tab
        type="button"
        role="tab"
        class="one-line"
        [attr.aria-selected]="$index === selected"
        [tabIndex]="$index === selected ? 0 : -1"
        (click)="selectedChange.emit($index)"
      >
        {{ item | i18n: context.userLang }}
      </button>
    }
  `,
  styleUrl: './item-tabs.component.scss',
  host: {
    role: 'tablist',
    class: 'scroll-x',
    '(keydown.arrowleft)': 'move(-1)',
    '(keydown.arrowright)': 'move(1)',
  },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ItemTabsComponent {
  protected readonly context = inject(MainContext);

  @Input({ required: true }) items: readonly Item[] = [];
  @Input() selected = 0;
  @Output() readonly selectedChange = new EventEmitter<number>();

  @ViewChildren('tab') private tabs!: QueryList<ElementRef<HTMLElement>>;

  /** Scrolls the bar to the open tab. */
  reveal(): void {
    this.tabs.get(this.selected)?.nativeElement.scrollIntoView({ block: 'nearest' });
  }

  protected move(steps: number): void {
    // Adding the length keeps the sum from going negative, so the ends join: of 3 tabs, left from
    // 0 gives (0 - 1 + 3) % 3 = 2.
    const index = (this.selected + steps + this.items.length) % this.items.length;
    this.selectedChange.emit(index);
    // Works before the host has answered, since a button with a `tabIndex` of -1 can still be
    // focused by script.
    this.tabs.get(index)?.nativeElement.focus();
  }
}
