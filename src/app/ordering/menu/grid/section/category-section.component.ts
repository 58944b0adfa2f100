import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  Input,
  NgZone,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { MainContext } from '../../../../core/context/main-context';
import { LocaleStringPipe } from '../../../../core/ui/pipes/locale-string.pipe';
import { intersections } from '../scrolling/intersections';
import { CategoryBannerComponent } from './category-banner.component';
import type { Section } from './sections';

/** Further than the cards look ahead, so that they exist when their turn comes. */
const NEAR = '1200px 0px';

/** A category's heading above the place for its tiles. It has its full height with or without them. */
@Component({
  selector: 'app-category-section',
  imports: [CategoryBannerComponent, LocaleStringPipe],
  templateUrl: './category-section.component.html',
  styleUrl: './category-section.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CategorySectionComponent implements AfterViewInit {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly context = inject(MainContext);

  @Input({ required: true }) section!: Section;
  /** The height of the title bar; there is none without it. */
  @Input() titleHeight?: number;
  @Input() showDescription = false;

  /** Whether the section is close enough to the window for its tiles to be worth making. */
  readonly near = signal(false);

  ngAfterViewInit(): void {
    // The margin widens only the root, so that must be the element that scrolls.
    const root = this.element.closest('cdk-virtual-scroll-viewport');
    intersections(this.zone, this.element, { root, rootMargin: NEAR })
      .pipe(
        // A page that is set aside keeps its tiles for its return.
        filter(() => this.element.isConnected),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(({ isIntersecting }) => this.near.set(isIntersecting));
  }
}
