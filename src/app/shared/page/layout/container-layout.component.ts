import {
  type AfterViewInit,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  EventEmitter,
  inject,
  Input,
  NgZone,
  numberAttribute,
  type OnDestroy,
  Output,
  ViewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { PlatformService } from '../../../core/shell/platform.service';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import { DELAYS } from '../../../util/delays';

const MEASUREMENTS = 10;
/** An area no higher than this is still waiting for its content. */
const EMPTY_AREA_HEIGHT = 10;

/**
 * The frame of nearly every page. A page marks each of its parts with the name of a slot:
 * `<app-nav-bar nav />`, `<div center>`. An `@if` block reaches a slot only with a single root.
 */
@Component({
  selector: 'app-container-layout',
  templateUrl: './container-layout.component.html',
  styleUrl: './container-layout.component.scss',
  host: { '[class]': 'layoutClass' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ContainerLayoutComponent implements AfterViewInit, OnDestroy {
  readonly route = inject(ActivatedRoute);
  readonly platformService = inject(PlatformService);
  readonly digitalCouponService = inject(DigitalCouponService);
  private readonly zone = inject(NgZone);

  @Input({ transform: booleanAttribute }) loading = false;
  @Input({ transform: booleanAttribute }) empty = false;
  /** The `over` slot covers the columns. */
  @Input({ transform: booleanAttribute }) over = false;
  @Input({ transform: booleanAttribute }) showNav = true;
  /** "default": the centre column scrolls. "sticky": the page scrolls as a whole. */
  @Input() layout = 'default';
  /** "default", "order-default", "order-sidecat" or "order-kiosk". */
  @Input() subLayout = 'default';
  /** Where the side columns stick, in pixels; below the navigation area unless given. */
  @Input({ transform: numberAttribute }) stickyTop?: number;
  /** Keeps the columns within the page width. */
  @Input({ transform: booleanAttribute }) maxWidth = false;
  @Output() readonly scrollOnCenter = new EventEmitter<Event>();

  @ViewChild('navArea') private navArea?: ElementRef<HTMLElement>;
  @ViewChild('headerArea') private headerArea?: ElementRef<HTMLElement>;

  navHeight = 64;
  headerHeight = 0;
  /** The measurements taken so far. */
  count = 0;
  timer?: ReturnType<typeof setInterval>;
  private navObserver?: ResizeObserver;

  constructor() {
    this.checkConfig();
  }

  get layoutClass(): string {
    return `ml-${this.layout} sl-${this.subLayout}`;
  }

  protected get hasContent(): boolean {
    return !this.loading && !this.empty;
  }

  protected get sideTop(): number {
    return this.stickyTop || this.navHeight;
  }

  ngAfterViewInit(): void {
    this.calNavHeight();
    this.followNavArea();
  }

  ngOnDestroy(): void {
    this.navObserver?.disconnect();
    clearInterval(this.timer);
  }

  onScroll(event: Event): void {
    this.scrollOnCenter.emit(event);
  }

  /** A route can switch the navigation bar off; a bound `showNav` still wins. */
  checkConfig(): void {
    if (this.route.snapshot.data['navbar'] === false) this.showNav = false;
  }

  /** Measures slowly while the page settles, and costs nothing from then on. */
  calNavHeight(): void {
    clearInterval(this.timer);
    this.timer = setInterval(() => {
      if (this.count >= MEASUREMENTS) return clearInterval(this.timer);
      this.navHeight = this.heightOf(this.navArea) ?? this.navHeight;
      this.headerHeight = this.heightOf(this.headerArea) ?? this.headerHeight;
      this.count++;
    }, DELAYS.layoutMeasuring);
  }

  /** One measure of the element's bounding rectangle; null without an element. */
  getOffset(
    element: ElementRef<HTMLElement> | undefined,
    measure: Exclude<keyof DOMRect, 'toJSON'>,
  ): number | null {
    return element?.nativeElement.getBoundingClientRect()[measure] ?? null;
  }

  /** Bars come and go with a page's state, and the side columns must fit below them at once. */
  private followNavArea(): void {
    if (!this.navArea || !('ResizeObserver' in window)) return;
    this.navObserver = new ResizeObserver(() =>
      this.zone.run(() => (this.navHeight = this.heightOf(this.navArea) ?? this.navHeight)),
    );
    this.navObserver.observe(this.navArea.nativeElement);
  }

  private heightOf(area: ElementRef<HTMLElement> | undefined): number | undefined {
    const height = this.getOffset(area, 'height') ?? 0;
    return height > EMPTY_AREA_HEIGHT ? height : undefined;
  }
}
