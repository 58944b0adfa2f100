/*
 * Keeps the place an order would start from and turns a click into the next step. follow takes the
 * values of the address, settles a store id and fetches the store, which take then puts into the
 * member context, the directory context and the address. The clicks read that place and those
 * contexts: on premise the order page or a choice of mode can open, otherwise OrderNowService
 * takes over. Call follow first, since the place is empty until then.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { apiPath } from '../../../core/backend/api-path';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../../core/context/directory/directory-context-manager';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { Data } from '../../../model/data';
import type { OrderMode } from '../../../model/order/order-mode';
import { Store } from '../../../model/store/store';
import { PromptQueue } from '../../../platform/navigation/dialogs/prompt-queue';
import { PageQuery } from '../../../platform/navigation/page-query';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { OrderNowService } from '../../../platform/navigation/targets/order-now.service';
import { CrmDataService } from '../../../shared/member/services/crm-data.service';

/** What the page's address says of the way to order. */
export interface Place {
  storeId?: string;
  mode?: OrderMode;
  spot?: string;
  key?: string;
}

const CATERING = 'catering';
const MODES: OrderMode[] = ['takeaway', 'dinein'];

/** The store at which the page's buttons start an order. The page has it in its `providers`. */
@Injectable()
export class OrderingStore {
  private readonly context = inject(MainContext);
  private readonly dataService = inject(CrmDataService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly memberContext = inject(MemberContext);
  private readonly orderContext = inject(OrderContext);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly platformService = inject(PlatformService);
  private readonly pageQuery = inject(PageQuery);
  private readonly routingService = inject(RoutingService);
  private readonly ordering = inject(OrderNowService);

  /** The visitor stands in the store: a table's code has led here. */
  readonly onpremise = this.platformService.isOnPremise();
  readonly showChangeStore =
    this.onpremise && !!inject(SettingManager).get('storeLevelDisplayStoreSelect');
  /** A change of the address would cut off a dialog that is being opened. */
  private readonly whenFree = new PromptQueue(['address']);
  /**
   * The place last given to follow. Where it has a value, that goes before a remembered one.
   */
  private place: Place = {};

  /**
   * Dine-in or a spot rules a change out. For 'takeaway' without a spot this is true off the
   * premises, but on premise only if the setting allows it.
   */
  get canChange(): boolean {
    const { mode, spot } = this.place;
    return mode !== 'dinein' && !spot && (this.showChangeStore || !this.onpremise);
  }

  /** Its name is kept in the selection of the store directory. */
  get chosen(): Partial<Store> | null | undefined {
    const { state, tempState } = this.directoryContext;
    return state?.store ?? tempState.store;
  }

  /** Takes the store that the address names, else the one that was chosen last. */
  async follow(place: Place): Promise<void> {
    this.place = place;
    const { directoryContext, context } = this;
    // Storage is read only when the directory holds no state, so a selection already in memory is
    // not replaced.
    if (!directoryContext.state) {
      const { mode, spot, storeId } = place;
      await directoryContext.restoreFromStorage(mode, spot, storeId, context.brand?.id);
    }
    const { state } = directoryContext;
    // A remembered catering choice does not carry over. Mode and store are emptied together, or
    // its store would become the id below; an id in the address still counts.
    if (state?.mode === CATERING) Object.assign(state, { mode: null, storeId: null, store: null });
    const id = place.storeId ?? state?.storeId;
    // Reading the storage takes time, and the page may be gone by then.
    if (!id || this.destroyRef.destroyed) return;
    this.dataService
      .get<object | null>(apiPath`/api/v1/store/store/${id}.json`, { locale: 'multi' })
      .pipe(takeUntilDestroyed(this.destroyRef))
      // Without the store, the page names none.
      .subscribe({ next: (store) => this.take(store), error: () => undefined });
  }

  orderClicked(): void {
    const { key, spot } = this.place;
    const { state } = this.directoryContext;
    const mode = this.place.mode ?? this.context.defaultStoreMode;
    if (state) state.mode ??= mode;
    // Off the premises the id stays undefined, even if the address names a store, so the click
    // goes on to changeStoreClicked.
    const id = this.onpremise ? (this.place.storeId ?? state?.storeId) : undefined;
    if (!id) return this.changeStoreClicked();

    const { store, brandId } = this.memberContext;
    // The order is that of MODES: a store with ['dinein', 'takeaway'] gives ['takeaway',
    // 'dinein']. Without a loaded store the list is empty.
    const modes = MODES.filter((one) => store?.modes?.includes(one));
    const isOpen = !this.place.mode || this.place.mode === 'pickup';
    // The visitor is asked only if the store offers both modes and the address leaves the choice
    // open. With 'takeaway' in the address, the order page opens directly.
    if (modes.length === MODES.length && isOpen) {
      Object.assign(this.orderContext, { store, storeId: store?.id });
      this.orderFlowManager.showModeSelector();
      return;
    }
    // The first offered mode counts only when neither the address nor the main context gives one.
    const chosen = mode ?? modes[0];
    if (!chosen) return this.changeStoreClicked();
    const queryParams = { brandId, key, spot, back: true };
    this.routingService.navigate(`order/store/${id}/mode/${chosen}`, { queryParams });
  }

  /**
   * Also the way out for orderClicked when an id or a mode is lacking. A remembered store fills
   * storeId, but isStoreHome looks at the address alone and stays false then.
   */
  changeStoreClicked(): void {
    const { mode, key, spot, storeId } = this.place;
    this.ordering.orderNowHandle({
      brandId: this.memberContext.brandId,
      mode: mode === CATERING ? this.context.defaultStoreMode : mode,
      key,
      spot,
      storeId: storeId ?? this.directoryContext.state?.storeId,
      isStoreHome: !!storeId,
    });
  }

  private take(record: object | null): void {
    const store = Data.toData(Store, record);
    // A record without an id changes nothing.
    if (!store?.id) return;
    const { directoryContext, directoryContextManager, place } = this;
    this.memberContext.store = store;
    directoryContextManager.setSelectedStore(store);
    directoryContextManager.setSelectedStoreId(store);
    directoryContextManager.setSelectedMode(place.mode ?? directoryContext.state?.mode ?? null);
    // Afterwards the address names the loaded store, also when its id came from the remembered
    // selection.
    this.whenFree.add('address', () => this.pageQuery.replace({ storeId: store.id }));
  }
}
