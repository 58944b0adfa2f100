import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  DestroyRef,
  ElementRef,
  EventEmitter,
  inject,
  Input,
  Output,
  signal,
} from '@angular/core';
import { takeWhile } from 'rxjs';
import { MainContext } from '../../../../core/context/main-context';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { laterFrames } from '../../../../util/page/later-frames';
import type { PictureContent } from '../../../../util/picture-address';

/** In pixels. No tab is much narrower. */
const TAB_WIDTH = 70;

/** Where a key leads, from one of `count` tabs. */
const KEY_STEPS: Record<string, ((from: number, count: number) => number) | undefined> = {
  ArrowLeft: (from, count) => (from + count - 1) % count,
  ArrowRight: (from, count) => (from + 1) % count,
  Home: () => 0,
  End: (_from, count) => count - 1,
};

/** One row of tabs, for categories or their groups. It is one stop for the Tab key; arrows move in it. */
@Component({
  selector: 'app-category-tab-bar',
  imports: [ImgComponent, LocaleStringPipe],
  templateUrl: './category-tab-bar.component.html',
  styleUrl: './category-tab-bar.component.scss',
  host: { role: 'tablist', '[class.groups]': 'kind === "cat-group"', '(keydown)': 'step($event)' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CategoryTabBarComponent {
  protected readonly context = inject(MainContext);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly cd = inject(ChangeDetectorRef);

  /** A gap keeps its index and shows no tab. */
  @Input() entries: readonly (PictureContent | undefined)[] = [];
  @Input() selectedIndex = 0;
  @Input() kind: 'cat' | 'cat-group' = 'cat';
  /** Shown for entries without a picture. */
  @Input() fallbackUrl?: string;

  /** The index of the tab that the guest picked. */
  @Output() readonly picked = new EventEmitter<number>();
  /** The Tab key leads on from here, to what the selected tab stands for. */
  @Output() readonly left = new EventEmitter<KeyboardEvent>();

  /** A frame or a web view that is still hidden has no width. */
  private readonly windowful = Math.ceil(window.innerWidth / TAB_WIDTH) || 1;
  /** Tabs that are out of sight follow once the menu has been painted, a windowful in each frame. */
  protected readonly drawnCount = signal(this.windowful);

  constructor() {
    laterFrames(inject(DestroyRef))
      .pipe(takeWhile(() => this.drawnCount() < Infinity))
      .subscribe(() => {
        const count = this.drawnCount() + this.windowful;
        this.drawnCount.set(count < this.entries.length ? count : Infinity);
      });
  }

  /** Draws the tabs that are still missing, for whoever is about to look for one. */
  drawAll(): void {
    if (this.drawnCount() >= this.entries.length) return;
    this.drawnCount.set(Infinity);
    this.cd.detectChanges();
  }

  protected step(event: KeyboardEvent): void {
    const step = KEY_STEPS[event.key];
    if (event.altKey || event.metaKey) return;
    if (event.key === 'Tab' && !event.shiftKey) this.left.emit(event);
    if (!step) return;
    event.preventDefault();
    this.drawAll();
    const tabs = Array.from(this.element.querySelectorAll('button'));
    const from = tabs.findIndex((tab) => tab === event.target);
    const tab = tabs[step(from, tabs.length)];
    tab.focus({ preventScroll: true });
    tab.click();
  }
}
