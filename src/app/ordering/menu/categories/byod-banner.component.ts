import {
  ChangeDetectionStrategy,
  Component,
  Input,
  type OnChanges,
  type OnDestroy,
} from '@angular/core';
import type { Ad } from '../../../model/store/ad';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { BaseComponent } from '../../../ui/base.component';
import { DELAYS } from '../../../util/delays';

/** How far a finger must travel, in pixels, to turn to the next banner. */
const SWIPE_DISTANCE = 40;

/** A strip of ads: one still picture, or an endless carousel that turns by itself and by swipe. */
@Component({
  selector: 'app-byod-banner',
  imports: [ImgComponent],
  templateUrl: './byod-banner.component.html',
  styleUrl: './byod-banner.component.scss',
  host: {
    '(pointerdown)': 'grab($event)',
    '(pointermove)': 'drag($event)',
    '(pointerup)': 'release()',
    '(pointerleave)': 'release()',
    '(dragstart)': '$event.preventDefault()',
    '[class.held]': 'grabbedAt !== null',
    '[style.--dragged.px]': 'dragged',
  },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ByodBannerComponent extends BaseComponent implements OnChanges, OnDestroy {
  @Input() banners: readonly Ad[] = [];
  /** Draw the pictures from their source files. */
  @Input() useSource = false;
  /** Accepted without effect. */
  @Input() isMenu?: boolean;

  /** Counts on past the last banner and back before the first, which makes the row endless. */
  protected position = 0;
  protected grabbedAt: number | null = null;
  protected dragged = 0;

  private timer?: ReturnType<typeof setInterval>;

  /** The position on show, with a neighbour on either side to slide in. */
  protected get places(): number[] {
    return this.banners.length > 1
      ? [this.position - 1, this.position, this.position + 1]
      : [...this.banners.keys()];
  }

  ngOnChanges(): void {
    this.position = 0;
    this.play();
  }

  ngOnDestroy(): void {
    clearInterval(this.timer);
  }

  protected indexAt(place: number): number {
    const { length } = this.banners;
    return ((place % length) + length) % length;
  }

  protected grab({ clientX }: PointerEvent): void {
    if (this.banners.length < 2) return;
    clearInterval(this.timer);
    this.grabbedAt = clientX;
  }

  protected drag({ clientX }: PointerEvent): void {
    if (this.grabbedAt !== null) this.dragged = clientX - this.grabbedAt;
  }

  protected release(): void {
    if (this.grabbedAt === null) return;
    if (Math.abs(this.dragged) >= SWIPE_DISTANCE) this.position -= Math.sign(this.dragged);
    this.grabbedAt = null;
    this.dragged = 0;
    this.play();
  }

  private play(): void {
    clearInterval(this.timer);
    if (this.banners.length > 1) this.timer = setInterval(() => this.position++, DELAYS.bannerTurn);
  }
}
