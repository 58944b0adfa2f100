import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import { filter, fromEvent, merge, skip, take } from 'rxjs';
import { MainContext } from '../../../core/context/main-context';
import { memberChanges } from '../../../core/context/member/member-changes';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { OrderManager } from '../../../engine/order/order-manager';
import { sameId } from '../../../model/id';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import { PageQuery } from '../../../platform/navigation/page-query';
import { MenuLocation } from '../../../shared/dialogs/download-app/menu-location';
import { DELAYS } from '../../../util/delays';
import { wait } from '../../../util/time/wait';
import { LinkActions } from '../actions/links/link-actions';
import { needsNewLoad } from '../page/state/menu-address';
import { MenuPrompts } from '../page/state/menu-prompts';
import { MenuState } from '../page/state/menu-state';
import { MenuView } from '../page/state/menu-view';
import { ServiceState } from '../service/service-state';
import { DirectorySelection } from './directory-selection';
import { MenuStarter } from './menu-starter';
import { OrderStarter } from './order-starter';

/** Decides when the menu page loads: at first, with another order's address, and after a sign-in. */
@Injectable()
export class MenuVisit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly pageQuery = inject(PageQuery);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly selection = inject(DirectorySelection);
  private readonly state = inject(MenuState);
  private readonly prompts = inject(MenuPrompts);
  private readonly view = inject(MenuView);
  private readonly links = inject(LinkActions);
  private readonly service = inject(ServiceState);
  private readonly starter = inject(MenuStarter);
  private readonly orderStarter = inject(OrderStarter);

  /** The address as it was seen last. */
  private seen = this.state.readAddress();
  /** Something happened under another page that calls for a new load. */
  private isStale = false;

  async start(): Promise<void> {
    this.noteLocation();
    this.listen();
    const { selection, seen } = this;
    if (selection.isMissing) await selection.restore(seen);

    if (seen.addressId && seen.mode === 'delivery') {
      await selection.restoreReorderDeliveryAddress(seen.addressId);
      if (this.prompts.isPageShown) await this.pageQuery.remove('addressId');
    }
    if (seen.fromPartner) await wait(DELAYS.partnerReturn);
    await this.restoreAndInit();
  }

  /** The page is shown again, after others on top of it. */
  resume(): void {
    // The router announces the return before it has put the page back.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => {
        this.noteLocation();
        if (this.isStale || !this.ownsOrder()) void this.restoreAndInit();
        else void this.orderStarter.openAwaitedOrder();
      });
  }

  init(sessionId?: string): void {
    this.isStale = false;
    this.starter.init(sessionId);
  }

  /** Every stream begins with its last value, which is not news. */
  private listen(): void {
    const { params, queryParams } = this.route;
    merge(params.pipe(skip(1)), queryParams.pipe(skip(1)))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.followAddress());
    this.context
      .listen('loginSuccess')
      .pipe(skip(1), filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        // A page on top that has asked for it goes on by itself.
        const isForPageOnTop = !this.prompts.isPageShown && this.deepLinkService.loginResource;
        if (!isForPageOnTop) this.initWhenShown();
      });
    // Registration and other programmes sign in without that event.
    memberChanges(this.memberContext)
      .pipe(
        filter(() => this.service.noServiceCode === 'needLogin' && this.memberContext.isMember()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.initWhenShown());
    // In another tab, this very cart may have been ordered.
    fromEvent(document, 'visibilitychange')
      .pipe(
        filter(() => !document.hidden && this.prompts.isPageShown),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => void this.orderStarter.openAwaitedOrder());
  }

  private followAddress(): void {
    const before = this.seen;
    const now = (this.seen = this.state.readAddress());
    const pendingBefore = this.deepLinkService.orderActions.length;
    this.deepLinkService.processUrl(true);
    this.orderContext.verified = [];
    this.view.followAddress();

    const hasNewActions = this.deepLinkService.orderActions.length > pendingBefore;
    const isConfirmedNow =
      now.confirmedMode !== before.confirmedMode || now.confirmedStore !== before.confirmedStore;
    if (needsNewLoad(before, now)) {
      this.noteLocation();
      void this.restoreAndInit();
    } else if (hasNewActions || isConfirmedNow) this.links.runProcessPendingActions();
  }

  /** For a guest who goes on in the app. */
  private noteLocation(): void {
    MenuLocation.setMenuLocationUrl(location.href);
  }

  private async restoreAndInit(): Promise<void> {
    if (this.prompts.isPageShown) await this.resetTime();
    await this.orderContext.restore();
    this.initWhenShown();
  }

  /** Once: a reload, or Back, must not take away the time that the guest has chosen since. */
  private async resetTime(): Promise<void> {
    const address = this.state.readAddress();
    if (!address.resetTime) return;
    this.selection.resetDirectoryTimeSelection(address);
    this.state.resetsTime = true;
    await this.pageQuery.remove('resetTime');
  }

  /** A load empties the order context, which the page on top may be showing. */
  private initWhenShown(): void {
    if (this.prompts.isPageShown) this.init();
    else this.isStale = true;
  }

  /** False when another menu page has loaded its store meanwhile, or the order has been placed. */
  private ownsOrder(): boolean {
    const { storeId, mode } = this.orderContext;
    const isSame = sameId(storeId, this.seen.storeId) && mode === this.seen.mode;
    return isSame && !!this.orderManager.order;
  }
}
