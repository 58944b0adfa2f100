import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router, type UrlSegmentGroup } from '@angular/router';
import { filter, take } from 'rxjs';
import { MemberContext } from '../../../../core/context/member/member-context';
import { hasOutletPart, pathOf, primaryPathOf } from '../../../../platform/navigation/address';
import { RoutingService } from '../../../../platform/navigation/routing.service';

/** Any sign-in page: as a dialog, or as the page itself. */
const SIGN_IN = /[/:]auth\//;

/** Sign-in never leads back to itself, nor to the page that invites to sign in. */
function isWorthReturning(address: string): boolean {
  return !SIGN_IN.test(address) && !address.includes('welcome');
}

/** Where sign-in leads back to. The member context holds the address while sign-in is open. */
@Injectable({ providedIn: 'root' })
export class ReturnAddress {
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);
  private readonly memberContext = inject(MemberContext);

  /** Whether whoever opened sign-in, or a submit, has left an address. */
  get isStored(): boolean {
    return !!this.memberContext.returnUrl;
  }

  /** Keeps an address until it is used, or sign-in is left in another way. */
  keep(address: string): void {
    this.memberContext.returnUrl = address;
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd && !SIGN_IN.test(event.urlAfterRedirects)),
        take(1),
      )
      .subscribe(() => this.forget());
  }

  /** Keeps the page under the dialog, unless an address is stored already. */
  remember(): void {
    const address = this.routingService.getPrimaryPath();
    if (!this.isStored && isWorthReturning(address)) this.keep(address);
  }

  forget(): void {
    this.memberContext.returnUrl = null;
  }

  /** Opens the stored address with the dialog that it names, or shows the page under the dialogs. */
  return(): void {
    const address = this.memberContext.returnUrl || this.routingService.getPrimaryPath();
    this.forget();
    if (isWorthReturning(address)) this.open(address);
    else if (hasOutletPart(this.router.url)) this.routingService.goHome(this.router.url);
    else this.routingService.goCrmHome();
  }

  private open(address: string): void {
    const { root, queryParams } = this.router.parseUrl(address);
    const { primary, modal, bottom } = root.children as Record<string, UrlSegmentGroup | undefined>;
    const dialog = modal ?? bottom;
    const openDialog = () => {
      if (dialog) this.routingService.navigateModal(dialog.toString(), {}, { queryParams });
    };
    if (this.isUnderDialogs(address)) {
      this.routingService.navigateCloseAllModal({ actionAfterClosed: openDialog });
      return;
    }
    // Closing the dialogs is a step back, and comes first.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        filter(() => this.router.currentNavigation()?.trigger === 'imperative'),
        take(1),
      )
      .subscribe(openDialog);
    // The address has its whole query, so nothing is merged into it.
    const extras = { queryParams, queryParamsHandling: '' } as const;
    this.routingService.navigate(`/${primary?.toString() ?? ''}`, extras);
  }

  private isUnderDialogs(address: string): boolean {
    const { url } = this.router;
    const [shown, wanted] = [url, address].map(primaryPathOf);
    if (!hasOutletPart(url) || pathOf(shown) !== pathOf(wanted)) return false;
    const { queryParams } = this.router.parseUrl(shown);
    return Object.entries(this.router.parseUrl(wanted).queryParams).every(
      ([name, value]) => queryParams[name] === value,
    );
  }
}
