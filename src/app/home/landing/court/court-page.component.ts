import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, firstValueFrom, timeout } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { PlaceContext } from '../../../core/context/place-context';
import { DirectoryService } from '../../../engine/directory/directory.service';
import { sameId } from '../../../model/id';
import { FooterComponent } from '../../../shared/footer/footer.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { DELAYS } from '../../../util/delays';
import { LandingBasePage } from '../base/landing-base-page';
import { LandingFootComponent } from '../base/landing-foot.component';
import { SplashComponent } from '../splash/splash.component';

/** From here on the place shows in short, in pixels. */
const SCROLLED_FROM = 160;

/** The landing page of a food court, whose stalls take one order together. */
@Component({
  selector: 'app-court-page',
  imports: [
    ContainerLayoutComponent,
    FooterComponent,
    IconComponent,
    LandingFootComponent,
    LocaleStringPipe,
    NavBarComponent,
    SplashComponent,
    TranslatePipe,
  ],
  templateUrl: './court-page.component.html',
  styleUrls: ['../base/landing-page.scss', './court-page.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CourtPageComponent extends LandingBasePage implements OnInit {
  private readonly directoryService = inject(DirectoryService);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly placeContext = inject(PlaceContext);

  /** The court has been asked for; `failed` says how that ended. */
  ready = false;
  failed = false;
  /** The page is scrolled. */
  changeScrollLogo = false;

  protected get simpleLayout(): boolean {
    return !this.context.featuredItems?.length;
  }

  ngOnInit(): void {
    this.homeService.lazyload();
    this.homeService.lazyloadCourt();
    void this.preloadCourtData();
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.returnToCourt());
  }

  /** The guest may come back to the kept page from a store outside, which has ended the court. */
  private returnToCourt(): void {
    const isHeld = sameId(this.context.courtId, this.navParams.get('courtId'));
    if (!this.isShown || !this.ready || this.failed || isHeld) return;
    this.ready = false;
    void this.preloadCourtData();
  }

  /** Ordering reads from the court's record whether it is open. */
  async preloadCourtData(): Promise<void> {
    try {
      const id = this.navParams.get('courtId');
      if (!(await this.placeContext.adopt('court', id))) throw new Error('No such food court');
      // What is chosen from here on belongs to the court, whose menus look for it there.
      this.directoryContext.initContextId();
      const answer = this.directoryService.getCourtMenu().pipe(timeout(DELAYS.courtAnswer));
      this.context.court = await firstValueFrom(answer);
    } catch (error) {
      console.warn('The food court could not be loaded', error);
      this.failed = true;
    }
    this.ready = true;
  }

  loginClicked(): void {
    this.routingService.navigateModal(`auth/login/brand/${this.context.brandId}`);
  }

  onScroll({ target }: Event): void {
    this.changeScrollLogo = target instanceof HTMLElement && target.scrollTop >= SCROLLED_FROM;
  }
}
