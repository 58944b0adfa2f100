/*
 * Brings together the parts that make up a store's menu page and passes their events on to
 * collaborators, keeping little state of its own. The constructor deals with pending items and the
 * address, then ngOnInit queues the page's dialogs and starts the visit; a page that comes back to
 * the screen resumes that visit instead. What the guest has narrowed or opened lives in `view`,
 * which also receives the drawn child components, so that code outside this class can reach them.
 * A resize rearranges the page only when it crosses from one platform class to another.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  type OnInit,
  ViewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { sameId } from '../../../model/id';
import { LocationService } from '../../../platform/device/location/location.service';
import { PageQuery } from '../../../platform/navigation/page-query';
import { FooterComponent } from '../../../shared/footer/footer.component';
import { LoadFailedComponent } from '../../../shared/page/load-failed.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { MandatorySignIn } from '../../base/mandatory-sign-in';
import { SelectedCouponComponent } from '../../benefits/rewards/selected-coupon.component';
import { CartComponent } from '../../checkout/cart/cart.component';
import { EntryArticles } from '../actions/entry-articles';
import { CouponActions } from '../actions/links/coupon-actions';
import { MemberWatcher } from '../actions/member/member-watcher';
import { Questions } from '../actions/questions';
import { CartActionComponent } from '../bars/cart-action.component';
import { OrderToolbarComponent } from '../bars/order-toolbar.component';
import { OrderStoreInfoComponent } from '../bars/store-info/order-store-info.component';
import { StoreInfoComponent } from '../bars/store-info/store-info.component';
import { CategoryNavigation } from '../categories/category-navigation';
import { CategoryGridSelectComponent } from '../categories/overview/category-grid-select.component';
import { CategorySideSelectComponent } from '../categories/side-menu/category-side-select.component';
import { CategorySelectComponent } from '../categories/tabs/category-select.component';
import { FilterTagsListComponent } from '../categories/tags/filter-tags-list.component';
import { ALL_TAG } from '../categories/tags/tag-selection';
import { TagsFilterResultComponent } from '../categories/tags/tags-filter-result.component';
import { ItemGridComponent } from '../grid/item-grid.component';
import { MenuLoader } from '../loading/menu-loader';
import { MenuVisit } from '../loading/menu-visit';
import { OrderStarter } from '../loading/order-starter';
import { HeaderNoticeComponent } from '../panels/header-notice.component';
import { MenuLoadingComponent } from '../panels/menu-loading.component';
import { NoServiceComponent } from '../panels/no-service/no-service.component';
import { ServicePrompts } from '../service/service-prompts';
import { ServiceState } from '../service/service-state';
import { MenuPageBase } from './menu-page-base';
import { MenuRehearsalComponent } from './menu-rehearsal.component';
import { ORDER_PAGE_PROVIDERS } from './order-page-providers';
import { MenuPrompts } from './state/menu-prompts';
import { MenuState } from './state/menu-state';

/**
 * The menu of one store in one ordering mode. It follows its address and hands the work to its
 * collaborators; it stays alive under the cart and the checkout.
 */
@Component({
  selector: 'app-order-page',
  imports: [
    CartActionComponent,
    CartComponent,
    CategoryGridSelectComponent,
    CategorySelectComponent,
    CategorySideSelectComponent,
    ContainerLayoutComponent,
    FilterTagsListComponent,
    FooterComponent,
    HeaderNoticeComponent,
    IconComponent,
    ItemGridComponent,
    LoadFailedComponent,
    MenuLoadingComponent,
    MenuRehearsalComponent,
    NgTemplateOutlet,
    NoServiceComponent,
    OrderStoreInfoComponent,
    OrderToolbarComponent,
    SelectedCouponComponent,
    StoreInfoComponent,
    TagsFilterResultComponent,
    TranslatePipe,
  ],
  templateUrl: './order-page.component.html',
  styleUrl: './order-page.component.scss',
  providers: ORDER_PAGE_PROVIDERS,
  host: { '(window:resize)': 'followScreen()' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderPageComponent extends MenuPageBase implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly bus = inject(SubscribeService);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly locationService = inject(LocationService);
  private readonly orderStarter = inject(OrderStarter);
  private readonly pageQuery = inject(PageQuery);
  private readonly questions = new Questions();

  protected readonly state = inject(MenuState);
  readonly service = inject(ServiceState);
  private readonly prompts = inject(MenuPrompts);
  protected readonly articles = inject(EntryArticles);
  protected readonly categories = inject(CategoryNavigation);
  private readonly mandatorySignIn = inject(MandatorySignIn);
  private readonly coupons = inject(CouponActions);
  protected readonly servicePrompts = inject(ServicePrompts);
  private readonly loader = inject(MenuLoader);
  private readonly visit = inject(MenuVisit);

  /**
   * The class for which the page was last arranged. followScreen() compares against it to tell a
   * real change of platform from an ordinary resize.
   */
  private screenClass = this.platformService.platform;

  constructor() {
    super();
    // The instance is not kept: asking for it is what makes the injector create it, so this line
    // matters although nothing reads its result.
    inject(MemberWatcher);
    const itemId = this.navParams.get('itemId');
    // Within the SDK the item is put in as pending before processUrl() runs on the next line.
    if (itemId && this.platformService.isSDK()) this.deepLinkService.addPendingItem(itemId, false);
    this.deepLinkService.processUrl(true);
    this.directoryContext.debugTimestamp = Number(this.navParams.get('time'));
    this.cartService.setByodDialog(this.dialogService);
  }

  /**
   * A setter, because Angular calls it again whenever the query result changes. It passes
   * undefined once the grid leaves the template, so `view` holds no component that is gone.
   */
  @ViewChild(ItemGridComponent) set itemGrid(grid: ItemGridComponent | undefined) {
    this.view.itemGrid = grid;
  }

  @ViewChild(CategorySelectComponent) set categorySelect(
    tabs: CategorySelectComponent | undefined,
  ) {
    this.view.categorySelect = tabs;
  }

  @ViewChild(ContainerLayoutComponent) set containerLayout(
    layout: ContainerLayoutComponent | undefined,
  ) {
    this.view.containerLayout = layout;
  }

  /** Tags, and with them the way to the coupons, are for menus with badges that are no web shop. */
  get hasTags(): boolean {
    // Before a menu has arrived this is false, and with it hasCouponEntry.
    return !!this.orderContext.menu?.badges && !this.context.store?.extra?.['isEShop'];
  }

  /** At a table, only whoever is tied to it may spend coupons on its order. */
  get hasCouponEntry(): boolean {
    const bound = this.orderContext.session?.extra?.bindMemberId;
    // A table bound to member 12 offers coupons to member 12 alone. A session without a bound
    // member, or no session at all, offers them only while nobody is logged in.
    const isOwnTable = bound ? sameId(bound, this.context.member?.id) : !this.isLoggedIn();
    return this.hasTags && isOwnTable && !this.settingManager.get('hideCouponTag');
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.bus.next('menuLoaded', null);
    this.orderContext.verified = [];
    // The place in TURNS decides who comes first, not the order of these calls: 'notice' stands
    // before 'signIn' there. Neither waits for the store to take orders, as 'link' does.
    this.prompts.add('signIn', () => this.mandatorySignIn.ask());
    if (this.navParams.get('cancel')) this.prompts.add('notice', () => this.tellPaymentCancelled());
    this.locationService.requestPermissions();
    // The DestroyRef is handed over because ngOnInit is no injection context, where
    // takeUntilDestroyed() could find it by itself. The request ends with the page's destruction,
    // not when the page is merely detached.
    if (this.context.courtId) {
      this.orderStarter
        .loadCourt(this.state.address.mode)
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe();
    }
    // Not awaited, and not held back until the court request above has answered.
    void this.visit.start();
  }

  /**
   * A page that was kept alive gets no second ngOnInit, so its return is handled here, without
   * queueing the sign-in and the notice again.
   */
  override ngOnAttach(): void {
    super.ngOnAttach();
    this.visit.resume();
  }

  /** Starts afresh from the address. */
  override init(sessionId?: string): void {
    this.visit.init(sessionId);
  }

  reloadClicked(): void {
    // Goes straight to the loader; the visit is not started over.
    this.loader.getMenuWithSession();
  }

  promptRewardDialog(): void {
    this.coupons.promptRewardDialog();
  }

  tagChanged(tags: Iterable<string>): void {
    // Copied into a new array, so a Set will do as well. `hasTagFilter` looks at the first entry
    // only: to clear the filter pass [ALL_TAG], since an empty collection would count as a filter.
    this.view.selectedTag = [...tags];
  }

  /** The store's header has turned to the restaurant information, or back to the menu. */
  switchingMode(showsInformation: boolean): void {
    this.view.orderMode = showsInformation;
  }

  /** Whether the toolbar's back may leave the page: with a tag filter on, it only clears that. */
  readonly backCallBack = (): boolean => {
    // With one tag chosen, the first back puts ALL_TAG in its place and returns false; the second
    // finds no filter and returns true. Being an arrow function, it keeps `this` when it is passed
    // on as a plain value.
    if (!this.view.hasTagFilter) return true;
    this.tagChanged([ALL_TAG]);
    return false;
  };

  protected followScreen(): void {
    // Must come before the comparison, which needs the platform as it is after the resize.
    this.platformService.updateLayout();
    // Without this return, each small resize would close the restaurant information.
    if (this.screenClass === this.platformService.platform) return;
    this.screenClass = this.platformService.platform;
    // The way back from the restaurant information is in a header that only desktops have.
    this.view.orderMode = false;
    // Copies the new layout into `view` and reads the address again, so the category overview may
    // open or close when the page turns into a phone's or stops being one.
    this.view.pickLayout();
  }

  private async tellPaymentCancelled(): Promise<void> {
    // Read before the parameters are removed below. An empty `error` also falls back to the
    // translated text.
    const message =
      this.routingService.getQuery('error') ||
      this.t.instant('byod.pages.order-page.tips-about-redirect-payment-cancel-url');
    // ngOnInit queues the notice whenever `cancel` is present, so leaving it in the address would
    // bring the notice back on a reload. The dialog does not wait for the removal.
    void this.pageQuery.remove('cancel', 'error', 'msgHash');
    // Anybody can write a link, so its text is never drawn as markup.
    await this.questions.tell('', message, { plainText: true });
  }
}
