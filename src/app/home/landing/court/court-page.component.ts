/*
 * Loads a food court for its page and tells the base class whether that worked. On init it starts
 * the lazy loads and hands its loader to `loadWhenShown`, which runs it at once if the page is
 * shown, and again after a later navigation when the context no longer holds this court. The
 * loader makes the court the current place before it fetches the court's record into the shared
 * context.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom, timeout } from 'rxjs';
import { onlyWhile } from '../../../core/answers';
import { PlaceContext } from '../../../core/context/place-context';
import { DirectoryService } from '../../../engine/directory/directory.service';
import { sameId } from '../../../model/id';
import { FooterComponent } from '../../../shared/footer/footer.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { DELAYS } from '../../../util/delays';
import { LandingFootComponent } from '../base/landing-foot.component';
import { PlacePage } from '../base/place-page';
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
export class CourtPageComponent extends PlacePage implements OnInit {
  private readonly directoryService = inject(DirectoryService);
  private readonly placeContext = inject(PlaceContext);

  /** The page is scrolled. */
  changeScrollLogo = false;

  /**
   * A missing list of featured items counts like an empty one.
   */
  protected get simpleLayout(): boolean {
    return !this.context.featuredItems?.length;
  }

  ngOnInit(): void {
    this.homeService.lazyload();
    this.homeService.lazyloadCourt();
    this.loadWhenShown(() => this.preloadCourtData());
  }

  /** The guest may come back from a store outside, which has ended the court. */
  protected override holdsPlace(): boolean {
    return sameId(this.context.courtId, this.navParams.get('courtId'));
  }

  /** Ordering reads from the court's record whether it is open. */
  async preloadCourtData(): Promise<boolean> {
    // A function and not a value, so that the steps below can ask again after a wait.
    const isShown = () => this.isShown;
    try {
      const id = this.navParams.get('courtId');
      // A refusal ends the load here, before the court's record is asked for.
      if (!(await this.placeContext.adopt('court', id, isShown))) return false;
      const court = this.directoryService.getCourtMenu();
      // A court that takes longer than the timeout, or a stream that ends without a value, makes
      // `firstValueFrom` reject; the catch turns that into false.
      const answer = court.pipe(timeout(DELAYS.courtAnswer), onlyWhile(isShown));
      this.context.court = await firstValueFrom(answer);
      return true;
    } catch (error) {
      // Answers false and does not throw: a rejection would leave `isLoading` set in the base
      // class, and the page would not load again.
      console.warn('The food court could not be loaded', error);
      return false;
    }
  }

  loginClicked(): void {
    this.routingService.navigateModal(`auth/login/brand/${this.context.brandId}`);
  }

  onScroll({ target }: Event): void {
    // A `scrollTop` of 159 gives false and 160 gives true.
    this.changeScrollLogo = target instanceof HTMLElement && target.scrollTop >= SCROLLED_FROM;
  }
}
