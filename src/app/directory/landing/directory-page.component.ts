/*
 * This page adds to the landing base what a page with its own address needs: it finds its brand or
 * court in the URL, holds the content back briefly after the view is there, and has store names
 * repainted after clicks and scrolling. The base class picks the modes and the selected one, and
 * the template passes them to the landing view, whose choice returns through `modeChanged`.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  NgZone,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, merge, throttleTime } from 'rxjs';
import type { OrderMode } from '../../model/order/order-mode';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { DELAYS } from '../../util/delays';
import { StoreNamePainter } from '../cards/store-name-painter.service';
import { DirectoryLandingBase } from './directory-landing-base';
import { LandingViewComponent } from './landing-view.component';

/** The directory as a page of the member area, where a visit may begin. */
@Component({
  selector: 'app-directory-page',
  imports: [LandingViewComponent, LocaleStringPipe],
  template: `
    <app-landing-view
      [title]="brand | i18n: context.userLang"
      [showBack]="canBack()"
      [showMenu]="hasMenu()"
      [modes]="modes"
      [selectedMode]="selectedMode"
      [courtMode]="courtMode"
      [isReady]="isReady && !awaitsCourt"
      (choose)="modeChanged($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DirectoryPageComponent extends DirectoryLandingBase implements OnInit, AfterViewInit {
  private readonly storeNamePainter = inject(StoreNamePainter);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly zone = inject(NgZone);

  protected override readonly allowedModes: OrderMode[] = ['takeaway', 'delivery', 'web'];
  protected isReady = false;

  override ngOnInit(): void {
    const { replaceUrl } = this.route.snapshot.data;
    // Compared with undefined because false is a setting too, and must be written to the context.
    if (replaceUrl !== undefined) this.directoryContext.replaceUrlNavToOrderPage = replaceUrl;
    // Only for this visit: the next hand-over may begin elsewhere.
    this.destroyRef.onDestroy(() => (this.directoryContext.replaceUrlNavToOrderPage = null));
    // The base class chooses a mode in this call, so the context is prepared beforehand.
    super.ngOnInit();
    this.stretchNotch();
  }

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    const start = setTimeout(() => (this.isReady = true), DELAYS.directoryContent);
    // A guest who leaves early would otherwise have the timer fire on a destroyed page.
    this.destroyRef.onDestroy(() => clearTimeout(start));
    // Inside the zone, every scroll event would set off change detection for the app.
    this.zone.runOutsideAngular(() => this.keepNamesPainted());
  }

  /** This page may be the first one, and only its address tells where it is. */
  protected override placeParam(name: 'brandId' | 'courtId'): string | null {
    // For example, 'brandId' looks for the segment `brand` in the current URL.
    const segment = name === 'brandId' ? 'brand' : 'court';
    return this.routingService.getNavParams(this.router.url, segment);
  }

  /** Some brands' apps have a picture in the strip above the page. */
  private stretchNotch(): void {
    const strip = document.querySelector<HTMLElement>('.navbar-notch');
    // The id is turned into text because `includes` compares strictly: the number 7 would not
    // match '7'.
    const isTheirs = BUILD_SETTINGS.notchBrandIds.includes(String(this.context.brandId));
    if (strip && isTheirs && this.platformService.isSDK()) strip.style.backgroundSize = 'cover';
  }

  private keepNamesPainted(): void {
    // Scroll events of inner elements do not bubble, so they are caught in the capture phase on
    // the host.
    const scrolls = fromEvent(this.host, 'scroll', { capture: true });
    // Scrolling is throttled, while each click repaints at once.
    merge(fromEvent(window, 'click'), scrolls.pipe(throttleTime(DELAYS.scrolledNames)))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.storeNamePainter.repaint());
  }
}
