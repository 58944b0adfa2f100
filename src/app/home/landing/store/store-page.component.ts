/*
 * Runs the landing page that a table's code opens. At the start it either begins loading, when the
 * order mode has tables and the device is no desktop, or blocks the page and says that the mode is
 * invalid. The loader brings the store and the session, and from these come the ads, the payment
 * button and any refusal of the table. The session is checked before a prepared order is started,
 * because that start depends on whether access was blocked.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OrderSession } from '../../../core/context/order/order-session';
import { PreOrderContext } from '../../../core/context/order/pre-order-context';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import { hasTables, isAtTable } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import { tableRefusal } from '../../../ordering';
import { FooterComponent } from '../../../shared/footer/footer.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { TimeService } from '../../../util/time/time.service';
import { LandingFootComponent } from '../base/landing-foot.component';
import { PlacePage } from '../base/place-page';
import { BannerComponent } from '../blocks/banner.component';
import { ErrorDisplayComponent } from '../blocks/error-display.component';
import { FeaturedItemsComponent } from '../blocks/featured-items.component';
import { NewsItemsComponent } from '../blocks/news-items.component';
import { PromoItemsComponent } from '../blocks/promo-items.component';
import { SplashComponent } from '../splash/splash.component';
import { StoreLoader } from './store-loader';

/** Where a table's code leads: the store, the table, and the way to the menu. Made for phones. */
@Component({
  selector: 'app-store-page',
  imports: [
    BannerComponent,
    ContainerLayoutComponent,
    ErrorDisplayComponent,
    FeaturedItemsComponent,
    FooterComponent,
    LandingFootComponent,
    LocaleStringPipe,
    NavBarComponent,
    NewsItemsComponent,
    PromoItemsComponent,
    SplashComponent,
    TranslatePipe,
  ],
  templateUrl: './store-page.component.html',
  styleUrls: ['../base/landing-page.scss', './store-page.component.scss'],
  host: { '(window:orientationchange)': 'onOrientationChange()' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StorePageComponent extends PlacePage implements OnInit {
  private readonly loader = inject(StoreLoader);
  private readonly timeService = inject(TimeService);
  private readonly dialogService = inject(DialogService);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly preOrderContext = inject(PreOrderContext);

  readonly mode = this.navParams.get('mode');
  /**
   * An empty string stands for an address without a store, so the loader is always given a string.
   */
  private readonly storeId = this.navParams.get('storeId') ?? '';
  readonly hideStoreHomeFeaturedItems = this.settingManager.get('hideStoreHomeFeaturedItems');

  /** The table's ordering session. */
  session?: OrderSession | null;
  showPayNow = false;
  /** Has the order button pressed: an order that was prepared ahead waits for this table. */
  triggerOrderNow = false;
  errorCode?: string;
  /** The phone lies on its side. */
  blockView = false;
  showLanguageButton = false;

  protected get isNotice(): boolean {
    // True when the view is blocked or the device is not a phone by the platform's own test.
    return this.blockView || !this.platformService.isMobile();
  }

  protected get simpleLayout(): boolean {
    // Either reason is enough: the setting hides the featured items, or the context has none. A
    // missing list and an empty one count the same.
    return this.hideStoreHomeFeaturedItems || !this.context.featuredItems?.length;
  }

  ngOnInit(): void {
    this.showLanguageButton = this.offersLanguages('store-home-page');
    // Both tests have to pass. A desktop is turned away even with a mode that has tables, and gets
    // the same alert as a wrong mode.
    if (hasTables(this.mode) && !this.platformService.isDesktop()) {
      // Fetches the menu's code while the menu itself is on its way.
      this.homeService.lazyload();
      this.loadWhenShown(() => this.preloadMenu());
    } else {
      // The menu is never requested on this path, and access stays blocked behind the alert.
      this.blockedAccess = true;
      this.tellInvalidMode();
    }
  }

  async preloadMenu(): Promise<boolean> {
    // Passed as a function and not as a value, since the loader asks again after its waits, when
    // the guest may have left.
    const isShown = () => this.isShown;
    const answer = await this.loader.load(this.storeId, this.mode ?? '', isShown);
    if (answer) this.takeAnswer(...answer);
    // Tells whether the store was loaded. A null session still counts as success, because the
    // answer is a pair and only undefined means failure.
    return !!answer;
  }

  onOrientationChange(): void {
    // An angle of 90 blocks the view, and a tablet is blocked at any angle. Where the browser has
    // no screen.orientation, the comparison gives false and only the tablet test counts.
    this.blockView = screen.orientation?.angle === 90 || this.platformService.isTablet();
  }

  private takeAnswer(store: Store, session: OrderSession | null): void {
    const { modes = [], features } = store;
    this.session = session;
    // Has to come before startPreOrder, which reads the blockedAccess flag that this may set.
    this.checkSession(session);
    this.adsHandle(store);
    const paysAtTable = [...modes, ...features].includes('checkout');
    // All three are needed. At a table whose session has an order, a store with 'checkout' among
    // its modes or features shows the button; with no order yet there is nothing to pay, and it
    // stays hidden.
    this.showPayNow = isAtTable(this.mode) && !!session?.order && paysAtTable;
    void this.startPreOrder(store);
  }

  /** An order that was prepared ahead goes on without a tap. */
  private async startPreOrder({ id }: Store): Promise<void> {
    // Prepared orders are looked up only after they have been restored from the earlier visit's
    // state, or one could be missed.
    await this.preOrderContext.restored;
    // Checked after the wait, because the guest can leave meanwhile, and a refused table must not
    // have its order button pressed.
    if (this.blockedAccess || !this.isShown) return;
    // The splash block reacts to the change from false to true by pressing its order button.
    this.triggerOrderNow = this.orderContextManager.hasPreorder(id, this.mode);
  }

  /** A table that is closed, or whose time is over, takes no more orders. */
  private checkSession(session: OrderSession | null): void {
    // Modes away from a table are not checked, nor is any table when the setting says to ignore
    // its status.
    if (!isAtTable(this.mode) || this.settingManager.get('byodIgnoreTableStatus')) return;
    // The current time comes from the time service and not straight from the device's Date. Any
    // refusal leads to the same error code, whatever its reason.
    if (!tableRefusal(session?.spot, this.timeService.getTime())) return;
    this.blockedAccess = true;
    this.errorCode = 'sessionExpired';
  }

  private tellInvalidMode(): void {
    // Builds the translation key from the last part: 'title' becomes
    // 'error-codes.invalid-mode.title'.
    const text = (name: string) => this.t.instant(`error-codes.invalid-mode.${name}`);
    // Handed to the alert as a callback, so the brand is read from the context when the guest
    // leaves, not when the alert opens.
    const leave = () => this.routingService.navigate(`/crm/brand/${this.context.brandId}/home`);
    this.dialogService.showAlert(text('title'), text('message'), leave, false, true);
  }
}
