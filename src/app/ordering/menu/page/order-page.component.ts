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
import { NavigationEnd } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, firstValueFrom, merge, skip, take, timer } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { DELAYS } from '../../../util/delays';
import { sameId } from '../../../model/id';
import { LocationService } from '../../../platform/device/location/location.service';
import { PageQuery } from '../../../platform/navigation/page-query';
import { DownloadAppDialogComponent } from '../../../shared/dialogs/download-app/download-app-dialog.component';
import { FooterComponent } from '../../../shared/footer/footer.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { SelectedCouponComponent } from '../../benefits/rewards/selected-coupon.component';
import { CartComponent } from '../../checkout/cart/cart.component';
import { LinkActions } from '../actions/link-actions';
import { MemberBinding } from '../actions/member-binding';
import { Questions } from '../actions/questions';
import { CartActionComponent } from '../bars/cart-action.component';
import { OrderStoreInfoComponent } from '../bars/store-info/order-store-info.component';
import { OrderToolbarComponent } from '../bars/order-toolbar.component';
import { StoreInfoComponent } from '../bars/store-info/store-info.component';
import { CategoryGridSelectComponent } from '../categories/category-grid-select.component';
import { CategorySelectComponent } from '../categories/tabs/category-select.component';
import { CategorySideSelectComponent } from '../categories/category-side-select.component';
import { FilterTagsListComponent } from '../categories/tags/filter-tags-list.component';
import { ALL_TAG } from '../categories/tags/tag-selection';
import { TagsFilterResultComponent } from '../categories/tags/tags-filter-result.component';
import { ItemGridComponent } from '../grid/item-grid.component';
import { HeaderNoticeComponent } from '../panels/header-notice.component';
import { MenuLoadingComponent } from '../panels/menu-loading.component';
import { NoServiceComponent } from '../panels/no-service.component';
import { CategoryNavigation } from './category-navigation';
import { MemberWatcher } from './member-watcher';
import { needsNewLoad, readMenuAddress } from './menu-address';
import { MenuLoader } from './menu-loader';
import { MenuPageBase, type Turn } from './menu-page-base';
import { MenuRehearsalComponent } from './menu-rehearsal.component';
import { OrderStarter } from './order-starter';
import { ServiceState } from './service-state';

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

  @ViewChild(ItemGridComponent) itemGrid?: ItemGridComponent;
  @ViewChild(CategorySelectComponent) categorySelect?: CategorySelectComponent;
  @ViewChild(ContainerLayoutComponent) containerLayout?: ContainerLayoutComponent;

  /** What the present load was asked for. */
  address = readMenuAddress(this.navParams);
  selectedTag = [ALL_TAG];

  readonly service = new ServiceState();
  readonly loader = new MenuLoader(this);
  readonly categories = new CategoryNavigation(this);
  readonly links = new LinkActions(this);
  readonly binding = new MemberBinding(this);
  private readonly members = new MemberWatcher(this);

  /** The address as it was seen last. */
  private seen = readMenuAddress(this.navParams);
  private screenClass = this.platformService.platform;
  /** Something happened under another page that calls for a new load. */
  private isStale = false;

  constructor() {
    super();
    console.log('construct order-page');
    const itemId = this.navParams.get('itemId');
    if (itemId && this.platformService.isSDK()) this.deepLinkService.addPendingItem(itemId, false);
    this.deepLinkService.processUrl(true);
    this.directoryContext.debugTimestamp = Number(this.navParams.get('time'));
    this.cartService.setByodDialog(this.dialogService);
    this.pickLayout();
  }

  get hasTagFilter(): boolean {
    return this.selectedTag[0] !== ALL_TAG;
  }

  /** Tags, and with them the way to the coupons, are for menus with badges that are no web shop. */
  get hasTags(): boolean {
    return !!this.orderContext.menu?.badges && !this.context.store?.extra?.['isEShop'];
  }

  /** At a table, only whoever is tied to it may spend coupons on its order. */
  get hasCouponEntry(): boolean {
    const bound = this.orderContext.session?.extra?.bindMemberId;
    const isOwnTable = bound ? sameId(bound, this.context.member?.id) : !this.isLoggedIn();
    return this.hasTags && isOwnTable && !this.getSetting('hideCouponTag', false);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.bus.next('menuLoaded', null);
    DownloadAppDialogComponent.setMenuLocationUrl(location.href);
    this.orderContext.verified = [];
    this.listen();
    this.prompts.add('signIn', () => this.members.requireSignIn());
    if (this.navParams.get('cancel')) this.prompts.add('notice', () => this.tellPaymentCancelled());
    this.locationService.requestPermissions();
    if (this.context.courtId) {
      this.orderStarter
        .loadCourt(this.address.mode)
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe();
    }
    void this.start();
  }

  override ngOnAttach(): void {
    super.ngOnAttach();
    // The router announces the return before it has put the page back.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => {
        if (this.isStale || !this.ownsOrder()) void this.restoreAndInit();
      });
  }

  /** Starts afresh from the address. */
  override init(sessionId?: string): void {
    console.log('order page init');
    const { orderContext, analyticsService } = this;
    const address = (this.address = readMenuAddress(this.navParams));
    const { storeId, courtId, mode, key, spot, confirmedMode, confirmedStore } = address;
    this.isStale = false;
    this.selectedTag = [ALL_TAG];
    this.orderMode = false;
    this.service.reset(address);
    this.categories.reset();
    this.binding.reset();

    orderContext.clear();
    Object.assign(orderContext, { storeId, mode, key, spot });
    if (courtId) orderContext.courtId = courtId;
    else if (!this.context.courtId) orderContext.court = orderContext.courtId = null;
    if (mode === 'byod') this.platformService.checkLimited(['mobile', 'tablet']);
    this.selection.ensureDirectoryOrderState(address);
    const { brandId, groupId } = address;
    this.orderFlowManager.process(confirmedMode, confirmedStore, brandId, courtId, groupId);
    this.byodPreView();
    this.loader.getMenuWithSession(sessionId);

    analyticsService.setMode(mode);
    analyticsService.trackStartOrder(mode);
    analyticsService.trackSelectMode(mode);
    if (!confirmedStore) return;
    analyticsService.setCurrentStoreId(storeId);
    analyticsService.trackSelectLocation();
  }

  /** A load empties the order context, which the page on top may be showing. */
  initWhenShown(): void {
    if (this.prompts.isPageShown) this.init();
    else this.isStale = true;
  }

  reloadClicked(): void {
    console.log('reload!');
    this.loader.getMenuWithSession();
  }

  override pickLayout(): void {
    super.pickLayout();
    this.categories.followAddress();
  }

  override redraw(): void {
    this.itemGrid?.redraw();
  }

  tagChanged(tags: Iterable<string>): void {
    this.selectedTag = [...tags];
  }

  /** The store's header has turned to the restaurant information, or back to the menu. */
  switchingMode(showsInformation: boolean): void {
    this.orderMode = showsInformation;
  }

  /** Whether the toolbar's back may leave the page: with a tag filter on, it only clears that. */
  readonly backCallBack = (): boolean => {
    if (!this.hasTagFilter) return true;
    this.selectedTag = [ALL_TAG];
    return false;
  };

  protected followScreen(): void {
    this.platformService.updateLayout();
    if (this.screenClass === this.platformService.platform) return;
    this.screenClass = this.platformService.platform;
    // The way back from the restaurant information is in a header that only desktops have.
    this.orderMode = false;
    this.pickLayout();
  }

  protected override isDue(turn: Turn): boolean {
    return turn !== 'link' || this.service.isOrdering;
  }

  private async start(): Promise<void> {
    const { address, selection } = this;
    if (selection.isMissing) await selection.restore(address);
    if (address.resetTime) selection.resetDirectoryTimeSelection(address);

    const addressId = this.navParams.get('addressId');
    if (addressId && address.mode === 'delivery') {
      await selection.restoreReorderDeliveryAddress(addressId);
      if (this.prompts.isPageShown) await this.pageQuery.remove('addressId');
    }
    if (address.fromPartner) await firstValueFrom(timer(DELAYS.partnerReturn));
    await this.restoreAndInit();
  }

  private async restoreAndInit(): Promise<void> {
    await this.orderContext.restore();
    this.initWhenShown();
  }

  /** Every stream begins with its last value, which is not news and may be about another store. */
  private listen(): void {
    const { route, orderContext, service } = this;
    merge(route.params.pipe(skip(1)), route.queryParams.pipe(skip(1)))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.followAddress());
    this.directoryContext
      .listen('sharedData')
      .pipe(skip(1), takeUntilDestroyed(this.destroyRef))
      .subscribe((data) => {
        if (!service.adopt(data?.noServiceCode)) return;
        this.prompts.drop('time');
        this.links.runProcessPendingActions();
        orderContext.next('menuLoaded', true);
      });
    orderContext
      .listen('availableCategories')
      .pipe(skip(1), takeUntilDestroyed(this.destroyRef))
      .subscribe((categories) => categories?.length === 0 && service.noticeEmptyMenu());
  }

  private followAddress(): void {
    const before = this.seen;
    const now = (this.seen = readMenuAddress(this.navParams));
    const pendingBefore = this.deepLinkService.orderActions.length;
    this.deepLinkService.processUrl(true);
    this.orderContext.verified = [];
    this.categories.followAddress();

    const hasNewActions = this.deepLinkService.orderActions.length > pendingBefore;
    const isConfirmedNow =
      now.confirmedMode !== before.confirmedMode || now.confirmedStore !== before.confirmedStore;
    if (needsNewLoad(before, now)) void this.restoreAndInit();
    else if (hasNewActions || isConfirmedNow) this.links.runProcessPendingActions();
  }

  /** False when another menu page has loaded its store meanwhile, or the order has been placed. */
  private ownsOrder(): boolean {
    const { storeId, mode } = this.orderContext;
    const isSame = sameId(storeId, this.seen.storeId) && mode === this.seen.mode;
    return isSame && !!this.orderManager.order;
  }

  /** With `t` in the address, shows the menu of that moment. */
  private byodPreView(): void {
    const time = this.navParams.get('t');
    if (!time) return;
    const isView = this.address.mode === 'view';
    const mode = isView ? (this.navParams.get('m') ?? 'byod') : this.address.mode;
    const tableOpened = isView ? Number(this.navParams.get('sott')) || null : null;
    this.orderContextManager.initByodPreView(mode, Number(time), tableOpened);
  }

  private async tellPaymentCancelled(): Promise<void> {
    const message =
      this.routingService.getQuery('error') ||
      this.t.instant('byod.pages.order-page.tips-about-redirect-payment-cancel-url');
    void this.pageQuery.remove('cancel', 'error', 'msgHash');
    // Anybody can write a link, so its text is never drawn as markup.
    await this.questions.tell('', message, { plainText: true });
  }
}
