import { Location } from '@angular/common';
import { DestroyRef, Directive, inject, Injector, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { ShellBridge } from '../../../core/shell/shell-bridge';
import { hasOutletPart, pathOf, primaryPathOf } from '../../../platform/navigation/address';
import { isInDialog } from '../../../platform/navigation/dialogs/in-dialog';
import type { NavItem } from '../../../platform/navigation/menus/nav-item';
import { NavigationMenuService } from '../../../platform/navigation/menus/navigation-menu.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { TargetService } from '../../../platform/navigation/targets/target.service';
import { fetchOnTap } from '../../../ui/dialogs/fetch-on-tap';
import { afterFirstFrame } from '../../../util/page/later-frames';

/** The base of the editions' roots: which tabs there are, when they show, and what a press does. */
@Directive()
export abstract class TabbarHostBase {
  readonly router = inject(Router);
  readonly route = inject(ActivatedRoute);
  readonly context = inject(MainContext);
  readonly memberContext = inject(MemberContext);
  readonly memberContextManager = inject(MemberContextManager);
  readonly navigationMenuService = inject(NavigationMenuService);
  readonly platformService = inject(PlatformService);
  readonly routingService = inject(RoutingService);
  private readonly targets = inject(TargetService);
  private readonly injector = inject(Injector);
  private readonly bridge = inject(ShellBridge);
  private readonly destroyRef = inject(DestroyRef);
  private readonly zone = inject(NgZone);

  /** As for a guest: signing in neither adds nor removes a tab. */
  tabs: readonly NavItem[] = [];
  displayNavbar = true;
  keyboardOpened = false;
  currentUrl = '';
  /** What the "#sideMenu" tab opens. */
  readonly menuPath: string = 'side/menu';
  readonly activeColor: string = 'var(--tab-bar-active)';
  /** Whether deeper pages slide in. */
  readonly slides: boolean = true;

  constructor() {
    this.follow(inject(Location).path());
    // Once for each brand: another region has tabs of its own.
    this.context
      .listen('firstLoadEmbeddedContext')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.chooseTabs());
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationEnd) this.follow(event.urlAfterRedirects);
    });
    if (this.platformService.isNative()) this.listenKeyboardEvent();
    // Nothing on the first screen waits for it.
    afterFirstFrame(() => this.memberContextManager.checkDeviceLogin());
  }

  /** The shell calls from outside the zone. */
  listenKeyboardEvent(): void {
    const { keyboard } = this.bridge;
    const note = (isOpen: boolean) => () => this.zone.run(() => (this.keyboardOpened = isOpen));
    const listeners = [
      keyboard.addListener('keyboardDidShow', note(true)),
      keyboard.addListener('keyboardDidHide', note(false)),
    ];
    this.destroyRef.onDestroy(() => {
      for (const added of listeners) void added.then((listener) => listener.remove());
    });
  }

  isLoggedIn(): boolean {
    return this.memberContext.isMember();
  }

  /** Where the page slides in from: deeper pages come from the right. */
  getAnimationLevel(): number {
    return this.displayNavbar ? 1 : this.currentUrl.split('/').length;
  }

  onTabClicked(tab: NavItem): void {
    const { brandId = '' } = this.context;
    const address = this.navigationMenuService.getUrl(tab);
    const needsSignIn = this.navigationMenuService.isRequireLogin(tab, this.isLoggedIn());

    if (address === '#sideMenu') {
      const { queryParams } = this.route.snapshot;
      this.routingService.navigateModal(this.menuPath, {}, { queryParams });
    } else if (address === '#scanQR' || address === `/app/member-qr/brand/${brandId}`) {
      if (needsSignIn) this.routingService.goLogin();
      else void this.showMemberCode(address === '#scanQR');
    } else if (address === '/app/queue' && needsSignIn) {
      this.routingService.goLogin();
    } else if (address && !this.isTakenByContainer(address)) {
      const { back, state } = tab;
      this.targets.navigateByUrl(address, location.href, { back, state });
    }
  }

  /** Inside a host app, ordering may belong into its own browser. */
  private isTakenByContainer(address: string): boolean {
    const { brandId } = this.context;
    if (!brandId || !address.includes(`/app/directory/brand/${brandId}`)) return false;
    const toHomeBrand = address.includes('toHomeBrand=true');
    return this.routingService.canOpenSdkBrowser({ toBrandDirectory: !toHomeBrand, toHomeBrand });
  }

  /** Plain, or on the season's background. */
  private async showMemberCode(isPlain: boolean): Promise<void> {
    const show = await fetchOnTap(this.injector, async () =>
      isPlain
        ? (await import('../member-code/show-member-code')).showMemberCode
        : (await import('../../../shared/member/hub/code/show-member-qr-code')).showMemberQrCode,
    );
    show?.(this.injector);
  }

  private chooseTabs(): void {
    this.tabs = this.navigationMenuService
      .getTabbarItems('app')
      .filter((item) => this.navigationMenuService.shouldDisplay(item));
  }

  /** A dialog lays its query over that of the page below it, which stays what it is. */
  private follow(address: string): void {
    const page = primaryPathOf(address);
    if (hasOutletPart(address) && pathOf(page) === pathOf(this.currentUrl)) return;
    this.currentUrl = page;
    this.displayNavbar =
      !isInDialog(this.route.pathFromRoot) &&
      this.navigationMenuService.isRoot(page, this.platformService.getChannel());
  }
}
