import { Location } from '@angular/common';
import { DestroyRef, inject, Injectable, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  type ActivatedRouteSnapshot,
  type Event,
  GuardsCheckEnd,
  NavigationEnd,
  PRIMARY_OUTLET,
  Router,
} from '@angular/router';
import { PlatformService } from '../../core/shell/platform.service';
import { NativeAppListenerService } from '../../platform/container/native/native-app-listener.service';
import { hasOutletPart, pathOf } from '../../platform/navigation/address';
import { HistorySteps } from '../../platform/navigation/history/history-steps';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';
import { RoutingService } from '../../platform/navigation/routing.service';
import {
  type FrameData,
  makeInnerStyle,
  makeModalStyle,
  makeOverlayStyle,
  type Style,
} from './frame-styles';
import { leafOf, mountIn } from './route-tree';

const PAGE_MAX_WIDTH = '1440px';
/** Addresses of the dialogs that would stand there empty without their input. */
const NEEDS_INPUT = /\bmodal:(order\/dialog|directory\/agreement)\b/;

/** Follows the router: which of the three outlets are in use, and how their frames look. */
@Injectable({ providedIn: 'root' })
export class Outlets {
  private readonly router = inject(Router);
  private readonly zone = inject(NgZone);
  private readonly location = inject(Location);
  private readonly destroyRef = inject(DestroyRef);
  private readonly historySteps = inject(HistorySteps);
  private readonly routingService = inject(RoutingService);
  private readonly routeGuard = inject(RouteGuardService);
  private readonly platformService = inject(PlatformService);
  private readonly appListeners = inject(NativeAppListenerService);

  /** Whether the page path is "/". */
  isRoot = this.isAtRoot();
  maxWidth = PAGE_MAX_WIDTH;
  mobile = false;
  activeModal = false;
  activeBottom = false;
  /** Tells one opened dialog from the next; 0 for none. */
  auxId = 0;
  completeProfilePopup = false;
  modalOptions: FrameData & { disableClose?: boolean } = {};
  modalStyle: Style = {};
  innerStyle: Style = {};
  overlayStyle: Style = {};

  listenRoute(): void {
    this.router.events
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((event) => this.follow(event));
  }

  overlayClicked(): void {
    if (!this.modalOptions.disableClose) this.routingService.navigateCloseAllModal();
  }

  /** The Escape key closes the top dialog, unless that was opened with `disableClose`. */
  closeTop(): void {
    if (this.routingService.getQuery('disableClose') !== 'true') {
      this.routingService.navigateCloseModal();
    }
  }

  private follow(event: Event): void {
    this.isRoot = this.isAtRoot();
    if (event instanceof GuardsCheckEnd) this.routeGuard.firstEntry = false;
    if (event instanceof NavigationEnd) {
      // A navigation may have begun outside the zone, and the frames must follow it all the same.
      this.zone.run(() => this.updateOutlets());
      this.announcePage(event.urlAfterRedirects);
      window.delayInit?.();
      if (this.isForgottenDialog()) this.routingService.navigateCloseModal();
    }
  }

  /** The browser's forward button leads to a dialog that has closed and lost what it showed. */
  private isForgottenDialog(): boolean {
    const byHistory = this.router.lastSuccessfulNavigation()?.trigger === 'popstate';
    const isEmpty = NEEDS_INPUT.test(this.router.url) && !this.routingService.getAuxProfile().path;
    return byHistory && isEmpty && !!this.auxId;
  }

  private updateOutlets(): void {
    const modal = mountIn(this.router, 'modal');
    this.maxWidth = mountIn(this.router, PRIMARY_OUTLET)?.data['maxWidth'] ?? PAGE_MAX_WIDTH;
    this.mobile = this.routingService.isMobile();
    this.auxId = this.historySteps.state.auxId ?? 0;
    this.activeModal = !!modal;
    this.activeBottom = !!mountIn(this.router, 'bottom');
    if (modal) this.shapeModal(modal);
    else this.modalOptions = {};
  }

  /** The frame is that of the mount. The opened page may bring its own size, ground and class. */
  private shapeModal(mount: ActivatedRouteSnapshot): void {
    const { ownSize, background, containerClass }: FrameData = leafOf(mount).data;
    const data: FrameData = { ...mount.data, ...ownSize, background, containerClass };
    const query = mount.queryParamMap;
    this.modalOptions = { ...data, disableClose: query.get('disableClose') === 'true' };
    this.modalStyle = makeModalStyle(data, this.mobile);
    this.innerStyle = makeInnerStyle(data);
    this.overlayStyle = makeOverlayStyle(query.get('overlay'));
    this.completeProfilePopup = query.has('completeProfilePopup');
    this.platformService.checkLimited(data.platforms);
  }

  private announcePage(address: string): void {
    if (hasOutletPart(address)) return;
    if (address.includes('app/home/brand')) this.appListeners.fireAppHomePage();
    else if (address.includes('app/myprofile/brand/')) this.appListeners.fireAppMyProfilePage();
  }

  private isAtRoot(): boolean {
    return ['', '/'].includes(pathOf(this.location.path()));
  }
}
