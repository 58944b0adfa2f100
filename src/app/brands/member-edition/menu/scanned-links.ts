/*
 * Decides where a scanned text leads, trying the cheapest way first. A queue or ordering link is
 * followed straight from the text; otherwise a link to the ordering service is looked up there in
 * two formats, and the answers go through the same two tests again. What is still undecided opens
 * outside the app or, where links must stay in it, in the ordering browser or not at all.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, finalize, forkJoin, type Observable, of } from 'rxjs';
import { DataService } from '../../../core/backend/data.service';
import { parseUrl } from '../../../core/backend/profile/own-hosts';
import { MainContext } from '../../../core/context/main-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { type Id, sameId } from '../../../model/id';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { type LinkParams, parseUrlParams } from '../../../platform/navigation/targets/link-params';
import { OrderingLinks } from '../../../platform/navigation/targets/ordering-links.service';
import { trustedTableUrl } from '../../../platform/navigation/targets/table/table-code';
import { TableLinkService } from '../../../platform/navigation/targets/table/table-link.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { BUILD_SETTINGS } from '../../../util/build-settings';

/** What the ordering service knows of a link. It tells a part in either format. */
interface LinkAnswer {
  /**
   * Read from the format=json answer, as redirect is; target is taken from the debug=true answer.
   * Without params, the query of the target is parsed instead.
   */
  params?: Record<string, Id | null> | null;
  redirect?: string;
  target?: string;
}

/**
 * Not anchored, so it finds the store on any host and with more path behind it:
 * '/queue/store/481/x' gives 481.
 */
const QUEUE = /\/queue\/store\/(\d+)/;

/** What a code means that a guest of Rondivo has scanned. The menu that opened the scanner is gone. */
@Injectable({ providedIn: 'root' })
export class ScannedLinks {
  private readonly context = inject(MainContext);
  private readonly dataService = inject(DataService);
  private readonly dialogService = inject(DialogService);
  private readonly orderingLinks = inject(OrderingLinks);
  private readonly routingService = inject(RoutingService);
  private readonly settingManager = inject(SettingManager);
  private readonly tableLinks = inject(TableLinkService);

  processQRContent(text: string): void {
    if (!text.startsWith('http')) return this.tableLinks.tellInvalid();
    // Both tests act as well as answer: true means that the navigation has already been started.
    if (this.toQueuepage(text) || this.toOrdering(parseUrlParams(text))) return;
    const link = this.ownLink(text);
    if (!link) return this.openOutside(text);

    this.dialogService.superloading(true);
    // ask turns a failure into null, so one failed format does not cost the answer of the other.
    forkJoin([this.ask(link, 'format=json'), this.ask(link, 'debug=true')])
      .pipe(finalize(() => this.dialogService.superloading(false)))
      .subscribe(([format, debug]) => {
        const target = String(debug?.target ?? '');
        // With redirect missing and a target of '/queue/store/481', the queue of store 481 opens.
        const redirect = String(format?.redirect || target);
        const params = format?.params ? textsOf(format.params) : parseUrlParams(target);
        if (this.toQueuepage(redirect) || this.toOrdering(params)) return;
        // The scanned text is opened, not the redirect. Where links are kept, openOutside tells
        // the guest that the code is invalid.
        if (!this.keepsLinks || !this.toOrderingApp(params, redirect)) this.openOutside(text);
      });
  }

  /** Whether links may not leave the app. */
  private get keepsLinks(): boolean {
    return this.settingManager.get('app.enabledQrcodeHandleInSlideMenu');
  }

  /**
   * Just the digits are carried over into a path of the app; the host and the rest of the link are
   * dropped.
   */
  private toQueuepage(link: string): boolean {
    const [, storeId] = QUEUE.exec(link) ?? [];
    if (!storeId) return false;
    this.routingService.navigate(`/queue/store/${storeId}`, { queryParams: { back: true } });
    return true;
  }

  private toOrdering(params: LinkParams | undefined): boolean {
    // Each lookup gives back a function that opens the place, or nothing. The store's menu is
    // tried when no table fits.
    const open = this.orderingLinks.table(params) ?? this.orderingLinks.storeMenu(params);
    open?.();
    return !!open;
  }

  /** Whether the ordering browser has opened at the place, which must be one of this brand. */
  private toOrderingApp(params: LinkParams | undefined, redirect: string): boolean {
    const { brand, store, mode, spot, key } = params ?? {};
    // Checked before the brand, so '1/../2' is refused even for our own brand.
    if (store && !/^\d+$/.test(store)) return false;
    // A brand that is named has to match the current one. Without a brand, there must be a store
    // and a redirect to the ordering service.
    const isOurs = brand
      ? sameId(brand, this.context.brandId)
      : !!store && !!this.ownLink(redirect);
    return (
      isOurs &&
      this.routingService.canOpenSdkBrowser({
        toDineinSpot: mode === 'dinein',
        ...{ storeId: store, brandId: brand, mode, spot, key },
      })
    );
  }

  private openOutside(link: string): void {
    if (this.keepsLinks) this.tableLinks.tellInvalid();
    else this.routingService.openExternalUrl(link);
  }

  /** Only the ordering service may be asked: the member’s session goes along. */
  private ownLink(link: string): URL | null {
    // The ordering domain of the current context is accepted beside those of the build, if it can
    // be parsed.
    const { hostname } = parseUrl(this.routingService.getByodDomain() ?? '') ?? {};
    return trustedTableUrl(link, [
      ...BUILD_SETTINGS.orderingDomains,
      ...(hostname ? [hostname] : []),
    ]);
  }

  private ask(link: URL, format: string): Observable<LinkAnswer | null> {
    // Works on a copy, because both requests start from the same link and would otherwise pile up
    // their parameters. A link with '?a=1' becomes '?a=1&format=json'.
    const url = new URL(link);
    url.search += `${url.search ? '&' : ''}${format}`;
    return this.dataService.get<LinkAnswer | null>(url.href).pipe(catchError(() => of(null)));
  }
}

/**
 * Turns numbers into texts and drops empty values: { store: 481, spot: null } becomes { store:
 * '481' }.
 */
function textsOf(params: NonNullable<LinkAnswer['params']>): LinkParams {
  return Object.fromEntries(
    Object.entries(params).flatMap(([name, value]) => (value ? [[name, String(value)]] : [])),
  );
}
