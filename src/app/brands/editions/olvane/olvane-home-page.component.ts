/*
 * Shows the splash under a navigation bar, for the brand or for one store. A store id among the
 * page's parameters selects store mode; the splash is then held back until the place context has
 * adopted that store. Scrolling in the layout feeds one flag back to the splash, which changes its
 * logo.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { PlaceContext } from '../../../core/context/place-context';
import { isPageShown } from '../../../platform/navigation/pages/page-shown';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { OlvaneSplashComponent } from './olvane-splash.component';

/** From here on, the place shows in short. */
const SHORT_FROM = 160;

/** The member home of Olvane: the brand or one of its stores, and the ways in. */
@Component({
  selector: 'app-home-page',
  imports: [ContainerLayoutComponent, LocaleStringPipe, NavBarComponent, OlvaneSplashComponent],
  hostDirectives: [UsesPatterns],
  template: `
    <app-container-layout (scrollOnCenter)="onScroll($event)">
      <app-nav-bar
        nav
        menu
        language
        user
        homePage
        [login]="false"
        [title]="context.brand | i18n: context.userLang"
      />
      <main center class="page-body simple-layout">
        @if (isReady) {
          <app-splash
            displayDesktopBtn
            [changeScrollLogo]="changeScrollLogo"
            [storeMode]="storeMode"
          />
        }
      </main>
    </app-container-layout>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OlvaneHomePageComponent extends CrmBasePage implements OnInit {
  private readonly placeContext = inject(PlaceContext);

  /**
   * This and the two fields that build on it are set in order: storeMode reads storeId, and
   * isReady reads storeMode.
   */
  private readonly storeId = this.navParams.get<string>('storeId');
  readonly storeMode = !!this.storeId;
  changeScrollLogo = false;
  /**
   * For the brand the splash may show at once. For a store it must wait, because it reads the
   * context just once, in its own ngOnInit, and would keep the values of another store.
   */
  protected isReady = !this.storeMode;

  override async ngOnInit(): Promise<void> {
    super.ngOnInit();
    // The context may be that of no store, or of the one that was visited last.
    if (this.storeId) {
      // Handed over as a function, so that the answer is that of the moment when it is called, not
      // of now.
      const isShown = () => isPageShown(this.router, this.route);
      await this.placeContext.adopt('store', this.storeId, isShown);
    }
    this.isReady = true;
  }

  onScroll({ target }: Event): void {
    // At 159 pixels the flag is false, at 160 it is true; scrolling back up clears it again.
    this.changeScrollLogo = (target as HTMLElement).scrollTop >= SHORT_FROM;
  }
}
