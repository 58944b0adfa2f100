import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  EventEmitter,
  inject,
  Injector,
  Input,
  type OnChanges,
  Output,
  type SimpleChanges,
  ViewChild,
} from '@angular/core';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { nearScreen } from '../scrolling/near-screen.directive';
import { CategoryBannerComponent } from './category-banner.component';
import type { Section } from './sections';

/** Further than its cells look ahead, so that they exist when their turn comes. */
const NEAR = 1200;

/** A category's heading above the place for its tiles. It has its full height with or without them. */
@Component({
  selector: 'app-category-section',
  imports: [CategoryBannerComponent, LocaleStringPipe],
  templateUrl: './category-section.component.html',
  styleUrl: './category-section.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategorySectionComponent implements OnChanges {
  private readonly injector = inject(Injector);

  @Input({ required: true }) section!: Section;
  @Input() lang?: string;
  /** The height of the title bar; there is none without it. */
  @Input() titleHeight?: number;
  @Input() showDescription = false;
  /** The keyboard is to go on from here. */
  @Input() entered = false;
  @Output() readonly focused = new EventEmitter<void>();

  @ViewChild('head', { static: true }) private readonly head!: ElementRef<HTMLElement>;

  /** Whether the section is close enough to the window for its tiles to be worth making. */
  readonly near = nearScreen(NEAR);

  ngOnChanges({ entered }: SimpleChanges): void {
    if (!entered?.currentValue) return;
    const takeFocus = () => {
      this.head.nativeElement.focus({ preventScroll: true });
      this.focused.emit();
    };
    afterNextRender(takeFocus, { injector: this.injector });
  }
}
