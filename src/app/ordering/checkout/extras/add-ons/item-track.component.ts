import {
  afterNextRender,
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  NgZone,
  ViewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';

/** Offsets are fractions on most screens, so an end counts as reached within a pixel. */
const SLACK = 1;
/** The share of the visible width that a press on an arrow moves on. */
const STEP = 0.4;

/** A row of cards that scrolls sideways, with an arrow on each side that has more. */
@Component({
  selector: 'app-item-track',
  imports: [IconComponent, TranslatePipe],
  template: `
    <div #track class="scroll-x">
      <div #cards class="cards"><ng-content /></div>
    </div>
    @if (left) {
      <button
        type="button"
        class="icon-button left"
        [attr.aria-label]="'a11y.scroll-left' | translate"
        (click)="scroll(-1)"
      >
        <app-icon source="mat" name="chevron_left" size="24" />
      </button>
    }
    @if (right) {
      <button
        type="button"
        class="icon-button right"
        [attr.aria-label]="'a11y.scroll-right' | translate"
        (click)="scroll(1)"
      >
        <app-icon source="mat" name="chevron_right" size="24" />
      </button>
    }
  `,
  styleUrl: './item-track.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ItemTrackComponent {
  private readonly cd = inject(ChangeDetectorRef);
  private readonly destroyRef = inject(DestroyRef);

  @ViewChild('track', { static: true }) private track!: ElementRef<HTMLElement>;
  @ViewChild('cards', { static: true }) private cards!: ElementRef<HTMLElement>;

  protected left = false;
  protected right = false;

  constructor() {
    const zone = inject(NgZone);
    afterNextRender(() => zone.runOutsideAngular(() => this.watch()));
  }

  protected scroll(direction: 1 | -1): void {
    const track = this.track.nativeElement;
    track.scrollBy({ left: direction * STEP * track.clientWidth, behavior: 'smooth' });
  }

  /** The cards' box grows with the window and with the number of cards alike. */
  private watch(): void {
    const sizes = new ResizeObserver(() => this.updateScrollState());
    sizes.observe(this.cards.nativeElement);
    this.track.nativeElement.addEventListener('scroll', () => this.updateScrollState());
    this.destroyRef.onDestroy(() => sizes.disconnect());
  }

  private updateScrollState(): void {
    const { scrollLeft, clientWidth, scrollWidth } = this.track.nativeElement;
    const left = scrollLeft > SLACK;
    const right = scrollLeft + clientWidth < scrollWidth - SLACK;
    if (left === this.left && right === this.right) return;
    this.left = left;
    this.right = right;
    this.cd.detectChanges();
  }
}
