import { type AfterViewInit, ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { delay, filter, type Observable, race, take, timer } from 'rxjs';
import { SubscribeService } from '../core/context/bus/subscribe.service';
import { PlatformService } from '../core/shell/platform.service';
import { ChosenLanguage } from '../platform/navigation/chosen-language';
import { AnalyticsService } from '../platform/tracking/analytics.service';
import { ThemeColorService } from '../ui/theme/theme-color.service';
import { DELAYS } from '../util/delays';
import { RootDialogs } from './dialogs/root-dialogs';
import { preloadFeatures } from './feature-loaders';
import { opensMenu } from './host-page/first-texts';
import { Outlets } from './outlets/outlets';
import { dropStrayTaps } from './outlets/stray-taps';
import { AllTexts } from './start/all-texts';
import { LoadFailures } from './start/load-failures';
import { ShellSetup } from './start/shell-setup';
import { StartUp } from './start/start-up';

/**
 * The root view: the splash page until an init document has loaded, then the router's outlets. It
 * starts the application; the work is done in the folders beside it.
 */
@Component({
  selector: 'app-root',
  standalone: false,
  templateUrl: './root.component.html',
  styleUrl: './root.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RootComponent implements AfterViewInit {
  protected readonly outlets = inject(Outlets);
  private readonly bus = inject(SubscribeService);
  private readonly router = inject(Router);
  private readonly startUp = inject(StartUp);
  private readonly loadFailures = inject(LoadFailures);
  private readonly shellSetup = inject(ShellSetup);

  constructor() {
    const platformService = inject(PlatformService);
    platformService.menuChannel = platformService.source = 'app';
    // It listens to the router. Made by the first page, it would miss that page's screen view.
    inject(AnalyticsService);
    inject(ChosenLanguage);
    inject(ThemeColorService).setThemeByContext();
    inject(RootDialogs).setDialog();
    this.outlets.listenRoute();
    dropStrayTaps();
    const allTexts = inject(AllTexts);
    this.firstPage()
      .pipe(delay(DELAYS.preload), takeUntilDestroyed())
      .subscribe(() => {
        void allTexts.prepare();
        preloadFeatures();
        this.startUp.startChat();
        void this.startUp.nameTabs();
      });
    this.shellSetup.init();
    this.bus
      .getObservable('firstLoadEmbeddedContext')
      .pipe(takeUntilDestroyed())
      .subscribe((document) => this.startUp.finish(document));
  }

  /** Without a profile there is no back end that a page could ask. */
  protected get hasStarted(): boolean {
    return !!this.startUp.document?.profile && !this.loadFailures.startFailed;
  }

  /** Emits with the page on which the visit begins, or with its menu: on a slow line that goes first. */
  private firstPage(): Observable<unknown> {
    const page = opensMenu(location.pathname)
      ? this.bus.getObservable('availableCategories').pipe(filter(Boolean))
      : this.router.events.pipe(filter((event) => event instanceof NavigationEnd));
    return race(page, timer(DELAYS.firstPage)).pipe(take(1));
  }

  ngAfterViewInit(): void {
    this.shellSetup.resetTextZoom();
  }
}
