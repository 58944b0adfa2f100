import { Location } from '@angular/common';
import { inject, Injectable, NgZone } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { delay, filter, first, firstValueFrom, fromEvent } from 'rxjs';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { pageOf } from '../../platform/navigation/address';
import { pageWithoutDialogs } from '../../platform/navigation/query-scope';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { DELAYS } from '../../util/delays';
import { scriptOf } from '../../util/import-again';
import { wait } from '../../util/time/wait';
import { opensMenu } from '../host-page/first-texts';
import { leafOf } from '../outlets/route-tree';
import { holdsFilledFields, noteFilledFields } from './filled-fields';

/** The page to which the guest was on his way. */
export interface WantedPage {
  address: string;
  /** What its history entry holds. */
  state?: object;
  /** It takes the place of the page on show. */
  replaces: boolean;
}

/** What a page learns of its having been loaded anew, from its history entry. */
interface Renewal {
  /** The script that was missing. */
  script: string;
  /** The page that the guest was about to leave for this one. */
  from?: string;
}

/** The choices that are made in an open one are written nowhere else. */
const ORDERING_DIALOG = /\border\/dialog\//;
/** A bill, or an order that is paid again, stands in the cart's place only until the page is loaded anew. */
const STANDS_IN = /[?&](repayment|overrideMode)=/;

/**
 * Loads the page anew for a script that was missing. Many browsers remember for as long as a page lives
 * that one did not arrive, and a release takes the old ones away.
 */
@Injectable({ providedIn: 'root' })
export class PageRenewal {
  private readonly t = inject(TranslateService);
  private readonly bus = inject(SubscribeService);
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly dialogService = inject(DialogService);

  /** For what this page was loaded anew, until that has turned out not to help. */
  private last = this.takeOver();

  constructor() {
    inject(NgZone).runOutsideAngular(noteFilledFields);
  }

  /**
   * Loads the wanted page, or else the one on show, if the script of that failed import can be had now.
   * False if it can't, or comes and can't be run: then the guest is to be told.
   */
  async load(failure: unknown, wanted?: WantedPage): Promise<boolean> {
    const script = scriptOf(failure) ?? document.baseURI;
    const { last, router, dialogService } = this;
    this.last = undefined;
    if (last?.script === script) return false;

    const { url } = router;
    const isHere = () => router.url === url && !router.currentNavigation();
    const renewal = { script, from: wanted && url };
    dialogService.superloading(true);
    const comes = await canBeHad(script);
    const hasInput = holdsFilledFields() || ORDERING_DIALOG.test(url);
    const losesInput = hasInput && (!wanted || this.isKeptForBack());
    if (comes && isHere() && !losesInput) {
      this.renew(renewal, wanted);
      return true;
    }
    dialogService.superloading(false);
    if (comes && isHere() && (await this.mayLoseInput()) && isHere()) this.renew(renewal, wanted);
    return comes;
  }

  /** The page that the guest has left for this one, which could not be shown either. Answers once. */
  takeFormerPage(): string | undefined {
    const { script, from } = this.last ?? {};
    if (script) this.last = { script };
    return from;
  }

  private renew(renewal: Renewal, wanted?: WantedPage): void {
    const { location: place } = this;
    const state = { ...(wanted ? wanted.state : Object(place.getState())), renewal };
    if (!wanted) place.replaceState(place.path(true), '', state);
    else if (wanted.replaces) place.replaceState(wanted.address, '', state);
    else place.go(wanted.address, '', state);
    // A page with add-ons asks first whether the guest wants to leave it, and he may stay.
    fromEvent(window, 'beforeunload')
      .pipe(
        first(({ defaultPrevented }) => defaultPrevented),
        delay(DELAYS.stayed),
      )
      .subscribe(() => this.dialogService.superloading(false));
    location.reload();
  }

  /** Going on from any other page ends it, with all that was entered there. */
  private isKeptForBack(): boolean {
    return !!leafOf(this.router.routerState.snapshot.root).routeConfig?.data?.['reuse'];
  }

  private takeOver(): Renewal | undefined {
    const { renewal, ...state }: { renewal?: Renewal } = Object(this.location.getState());
    if (!renewal) return undefined;
    const address = this.location.path(true);
    // Whoever loads the page anew by himself begins a visit.
    this.location.replaceState(address, '', state);
    if (!STANDS_IN.test(address)) void this.goOn(pageWithoutDialogs(address), state);
    return renewal;
  }

  /** No visit begins at a checkout. A menu opens in its place, and from there the way leads on. */
  private async goOn(address: string, state: object): Promise<void> {
    const { router, bus } = this;
    await firstValueFrom(router.events.pipe(filter((event) => event instanceof NavigationEnd)));
    const { url } = router;
    if (pageOf(url) === pageOf(address) || !opensMenu(url)) return;
    await firstValueFrom(bus.getObservable('menuLoaded').pipe(filter(Boolean)));
    // The menu may have something to ask first.
    await wait();
    if (router.url === url) void router.navigateByUrl(address, { state, replaceUrl: true });
  }

  private async mayLoseInput(): Promise<boolean> {
    const question = this.t.instant('ux.page-renewal.question');
    const okText = this.t.instant('ux.page-renewal.reload');
    const answer = this.dialogService.showConfirm('', question, { okText });
    return (await firstValueFrom(answer)) === 'confirm';
  }
}

/** Any answer but a failure will do: a release has other scripts, to which the page leads. */
async function canBeHad(script: string): Promise<boolean> {
  const answer = fetch(script, { cache: 'no-store' }).then(
    ({ status }) => status < 500,
    () => false,
  );
  return Promise.race([answer, wait(DELAYS.missingScript).then(() => false)]);
}
