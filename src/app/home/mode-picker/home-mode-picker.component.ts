import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  EventEmitter,
  inject,
  type OnInit,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, filter, map, type Observable, of, Subscription, switchMap } from 'rxjs';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../core/context/directory/directory-context-manager';
import type { GeoPosition } from '../../core/context/directory/directory-state';
import { ModeTabsComponent } from '../../directory';
import type { OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';
import { NativeAppListenerService } from '../../platform/container/native/native-app-listener.service';
import { hasOutletPart } from '../../platform/navigation/address';
import { IconComponent } from '../../shared/pictures/icon.component';
import { BaseComponent } from '../../ui/base.component';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { DeliveryDetection } from './delivery-detection';
import { type Found, type PickerRow, rowOf } from './found';
import { StoreDetection } from './store-detection';

const MODES: OrderMode[] = ['dinein', 'takeaway', 'delivery'];

/** A store, and the way to order there. */
export interface ActiveStore {
  store: Store;
  mode: OrderMode;
}

/**
 * Offers the brand's ways to order. For each it finds a store without asking: the nearest, the one
 * that delivers to where the guest is, or the last one that he visited.
 */
@Component({
  selector: 'app-home-mode-picker',
  imports: [IconComponent, LocaleStringPipe, ModeTabsComponent, TranslatePipe],
  templateUrl: './home-mode-picker.component.html',
  styleUrl: './home-mode-picker.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HomeModePickerComponent extends BaseComponent implements OnInit {
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly storeDetection = inject(StoreDetection);
  private readonly deliveryDetection = inject(DeliveryDetection);
  private readonly appListener = inject(NativeAppListenerService);

  /** The store with which the active tab could order at once. */
  @Output() readonly activeStoreChange = new EventEmitter<ActiveStore | null>();

  readonly modes = MODES.filter((mode) => this.context.brand?.modes?.includes(mode));
  activeMode = this.modes[0] ?? '';

  /** What was found stays for the next visit to its tab. */
  private readonly modeCache = new Map<string, Found>();
  private isSearching = false;
  /** A change of tab ends both: a late answer must not decide about another way to order. */
  private search = Subscription.EMPTY;
  protected checking = Subscription.EMPTY;
  private isPositionRefused = false;

  constructor() {
    super();
    const listenerId = this.appListener.setAppLinkListener(this);
    inject(DestroyRef).onDestroy(() => {
      this.stop();
      this.appListener.unsubscribe(listenerId);
    });
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        map(({ urlAfterRedirects }) => urlAfterRedirects),
        filter((address) => !hasOutletPart(address)),
        takeUntilDestroyed(),
      )
      .subscribe((address) => {
        if (address.includes('/home')) this.returnToDelivery();
        // A kept page lives on, and must not decide about the next one.
        else this.stop();
      });
  }

  protected get found(): Found | undefined {
    return this.modeCache.get(this.activeMode);
  }

  protected get row(): PickerRow {
    return rowOf(this.activeMode, this.found, this.isSearching);
  }

  ngOnInit(): void {
    const startsWithTakeaway = this.modes.includes('takeaway');
    if (!this.returnToDelivery() && startsWithTakeaway) this.onTabChange('takeaway');
  }

  /** The container's browser has closed. */
  onCoreFinishData(): void {
    this.returnToDelivery();
  }

  onTabChange(mode: OrderMode): void {
    this.stop();
    this.activeMode = mode;
    if (mode === 'dinein') return this.navigateToDirectory();
    const known = this.modeCache.get(mode);
    // Of the visits, another may have been read meanwhile.
    if (known && !known.isLastVisited) return this.announce(known);
    this.activeStoreChange.emit(null);
    this.run(this.autoDetectStore());
  }

  /** The guest wants another store or address. */
  onChangeStore(): void {
    if (this.activeMode === 'delivery') {
      const addressId = this.found?.saved?.id;
      this.directoryContext.pendingHomeDeliveryRefresh = { addressId };
    }
    this.activeStoreChange.emit(null);
    this.navigateToDirectory();
  }

  /** Orders from the store that was found, if it still delivers to the address. */
  onAddressClick(): void {
    const { found } = this;
    if (!found?.store) return this.tellNobodyDelivers();
    this.checking = this.deliveryDetection
      .check(found)
      .pipe(catchError(() => of(null)))
      .subscribe((delivers) => {
        if (delivers === null) return this.take({});
        if (!delivers) return this.tellNobodyDelivers();
        this.deliveryDetection.confirm(found);
        this.openMenu();
      });
  }

  openMenu(): void {
    const { activeMode: mode, routingService } = this;
    const storeId = this.found?.store?.id;
    if (!storeId || routingService.canOpenSdkBrowser({ storeId, mode })) return;
    const queryParams = { brandId: this.context.brandId, back: true };
    routingService.navigate(`/order/store/${storeId}/mode/${mode}`, { queryParams });
  }

  navigateToDirectory(): void {
    const { activeMode: mode, routingService, platformService } = this;
    if (routingService.canOpenSdkBrowser({ toBrandDirectory: true, mode })) return;
    const path = `directory/brand/${this.context.brandId ?? ''}`;
    const input = { mode, back: true };
    const memberDirectory = `crm/brand/${this.context.brandId ?? ''}/directory`;
    if (platformService.isSDK() || platformService.isApp()) {
      routingService.navigate(`app/${path}`, { queryParams: input });
    } else if (platformService.isDesktop()) {
      routingService.navigateModal(memberDirectory, input);
    } else {
      routingService.navigate(memberDirectory, { queryParams: input });
    }
  }

  private autoDetectStore(): Observable<Found> {
    // Once refused, the position is not asked for again.
    const position = this.isPositionRefused ? of(null) : this.directoryContextManager.getPosition();
    return position.pipe(
      switchMap((place) => {
        this.isPositionRefused = !place;
        return place ? this.findAround(place) : this.storeDetection.lastVisited(this.activeMode);
      }),
    );
  }

  private findAround(position: GeoPosition): Observable<Found> {
    return this.activeMode === 'delivery'
      ? this.deliveryDetection.detect(position)
      : this.storeDetection.nearest(this.activeMode, position);
  }

  /**
   * Back from the directory without a choice, the delivery tab shows the address that it had. False
   * when the guest has not left from there.
   */
  private returnToDelivery(): boolean {
    const pending = this.directoryContext.pendingHomeDeliveryRefresh;
    if (!pending) return false;
    this.directoryContext.pendingHomeDeliveryRefresh = null;
    this.stop();
    this.modeCache.delete('delivery');
    this.activeMode = 'delivery';
    this.activeStoreChange.emit(null);
    const former = this.deliveryDetection.restore(pending.addressId);
    this.run(former.pipe(switchMap((found) => (found ? of(found) : this.autoDetectStore()))));
    return true;
  }

  private run(search: Observable<Found>): void {
    this.isSearching = true;
    this.search = search.subscribe({
      next: (found) => this.take(found),
      // Somebody else has signed in meanwhile.
      complete: () => (this.isSearching = false),
    });
  }

  private stop(): void {
    this.search.unsubscribe();
    this.checking.unsubscribe();
    this.isSearching = false;
  }

  private take(found: Found): void {
    this.isSearching = false;
    if (found.store || found.address) this.modeCache.set(this.activeMode, found);
    else this.modeCache.delete(this.activeMode);
    this.announce(found);
    // A known address that nobody delivers to: the guest has to choose another. Whoever is busy in a
    // dialog hears of it with the tap on "order".
    if (found.isKnown && !found.store && !this.routingService.isAux()) this.navigateToDirectory();
  }

  private announce({ store, isLastVisited }: Found): void {
    const isReady = store && !isLastVisited;
    this.activeStoreChange.emit(isReady ? { store, mode: this.activeMode } : null);
  }

  private tellNobodyDelivers(): void {
    const text = (name: string): string => this.t.instant(`crm.home-mode-picker.${name}`);
    this.dialogService.showAlert(text('warning'), text('no-store-available'), () =>
      this.navigateToDirectory(),
    );
  }
}
