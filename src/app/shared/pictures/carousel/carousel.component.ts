import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  ContentChild,
  type ElementRef,
  EventEmitter,
  inject,
  Input,
  NgZone,
  type OnDestroy,
  Output,
  TemplateRef,
  ViewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type Swiper from 'swiper';
import { DELAYS } from '../../../util/delays';
import { wait, whenIdle } from '../../../util/time/wait';
import { IconComponent } from '../icon.component';

/** What the template of a slide gets. */
interface Slide<T> {
  $implicit: T;
  /** Whether it is in view, or those in view are there: until then, its pictures would delay them. */
  isDue: boolean;
}

/**
 * Slides that turn by a swipe, by arrows or by themselves. They stand in their places before the
 * library has loaded. The options are read when `slides` is given.
 *
 *     <app-carousel [slides]="ads" loop [autoplay]="2500">
 *       <ng-template let-ad>…</ng-template>
 *     </app-carousel>
 */
@Component({
  selector: 'app-carousel',
  imports: [IconComponent, NgTemplateOutlet, TranslatePipe],
  templateUrl: './carousel.component.html',
  styleUrl: './carousel.component.scss',
  host: {
    '[style.--per-view]': 'perView',
    '[style.--slide-gap.px]': 'gap',
    '[class.overlaid]': 'overlaid',
  },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CarouselComponent<T = unknown> implements OnDestroy {
  private readonly zone = inject(NgZone);
  private readonly cd = inject(ChangeDetectorRef);

  /** Hand in a new list: changes in place are not seen. */
  @Input() slides: readonly T[] = [];
  /** So many slides show at a time. Fewer stand in the middle. */
  @Input() perView = 1;
  /** So many slides move at a time: all that show, unless given. */
  @Input() step?: number;
  /** Between the slides, in pixels. */
  @Input() gap = 0;
  /** The position of a slide that is in view from the start. */
  @Input() first = 0;
  @Input({ transform: booleanAttribute }) loop = false;
  @Input({ transform: booleanAttribute }) arrows = false;
  /** One for each slide, below them; the longer one is that of the slide that shows. */
  @Input({ transform: booleanAttribute }) dots = false;
  /** Arrows and dots lie on the slides, and take no room of their own. */
  @Input({ transform: booleanAttribute }) overlaid = false;
  /** The slides hold the tabs of a list with this name. */
  @Input() tabList?: string;
  /** How long a slide stays, in ms; 0 for until it is moved. A touch does not end the turning. */
  @Input() autoplay = 0;
  /** The position of the slide that has come into view. */
  @Output() readonly turned = new EventEmitter<number>();

  @ContentChild(TemplateRef) protected slideTemplate: TemplateRef<Slide<T>> | null = null;

  protected swiper?: Swiper;
  protected canGoBack = false;
  protected canGoOn = false;
  /** The position of the slide that shows. */
  protected current = 0;
  /** The slides in view are there, so that the others may come. */
  protected hasSettled = false;
  private element?: HTMLElement;

  /** Made anew for each list, because the library moves the slides about in it. */
  @ViewChild('viewport')
  protected set viewport(viewport: ElementRef<HTMLElement> | undefined) {
    if (viewport?.nativeElement === this.element) return;
    this.stop();
    this.element = viewport?.nativeElement;
    if (this.element && this.turns) void this.start(this.element);
  }

  protected get turns(): boolean {
    return this.slides.length > this.perView;
  }

  ngOnDestroy(): void {
    this.stop();
  }

  protected show(position: number): void {
    if (this.loop) this.swiper?.slideToLoop(position);
    else this.swiper?.slideTo(position);
  }

  private async start(element: HTMLElement): Promise<void> {
    // The first slide stands in its place already, and other code may be on its way to the screen.
    await this.zone.runOutsideAngular(() =>
      whenIdle(DELAYS.carouselStart).then(() => whenPictured(element)),
    );
    this.hasSettled = true;
    this.cd.markForCheck();
    const { startSwiper } = await import('./carousel-engine');
    if (element !== this.element) return;
    const swiper = this.zone.runOutsideAngular(() => startSwiper(element, this));
    // Outside the zone: a slide that turns must not have the whole page checked.
    const notePlace = () => {
      this.canGoBack = this.loop || !swiper.isBeginning;
      this.canGoOn = this.loop || !swiper.isEnd;
      this.current = swiper.realIndex;
      this.cd.detectChanges();
    };
    this.swiper = swiper;
    if (this.turned.observed) {
      swiper.on('slideChange', () => this.zone.run(() => this.turned.emit(swiper.realIndex)));
    }
    if (!this.arrows && !this.dots) return;
    swiper.on('slideChange', notePlace);
    notePlace();
  }

  private stop(): void {
    this.swiper?.destroy();
    this.swiper = this.element = undefined;
  }
}

/** When the first picture is on the screen, unless it takes long. */
function whenPictured(element: HTMLElement): Promise<unknown> {
  const picture = element.querySelector('img');
  // The frame after its decoding draws it. Work that began at once would hold that frame up.
  const drawn = picture?.decode?.().then(() => new Promise(requestAnimationFrame));
  return Promise.race([
    drawn?.then(() => wait()).catch(() => undefined),
    wait(DELAYS.carouselStart),
  ]);
}
