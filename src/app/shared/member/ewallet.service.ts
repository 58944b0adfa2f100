import { inject, Injectable } from '@angular/core';
import { NEVER, of, type Observable } from 'rxjs';
import type { ApiAnswer } from '../../core/backend/api-answer';
import { apiPath } from '../../core/backend/api-path';
import { DataService } from '../../core/backend/data.service';
import { ecreditOf } from '../../core/context/member/ecredit';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../core/context/member/member-record';
import type { Id } from '../../model/id';
import type { PlacedOrder } from '../../model/order/placed-order';
import type { EcreditPolicy } from '../../model/store/crm';
import type { Store } from '../../model/store/store';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { ecreditRatio, priceOfUnits } from './ecredit-units';
import { MemberRefresh } from './refresh/member-refresh.service';

/**
 * The member's e-wallet: its balance, and the store that sells top-ups. Balances are counted in
 * units, which only that store's `smallestCurrencyUnit` turns into money.
 */
@Injectable({ providedIn: 'root' })
export class EwalletService {
  private readonly context = inject(MemberContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly dataService = inject(DataService);

  virtualStoreId?: Id;
  virtualStore?: Store;
  /** The item group of that store's menu that holds the top-ups. */
  ewalletGroupId = BUILD_SETTINGS.ewalletGroupId;
  ecreditPolicy?: EcreditPolicy;

  get ecredit(): MemberRecord['ecredit'] {
    return ecreditOf(this.context);
  }

  getMemberEwallectTotal(): number {
    return this.ecredit?.balance ?? 0;
  }

  getMemberEwallectCurrency(): string {
    return this.ecredit?.currency || 'HKD';
  }

  getMemberEwallectCurrencySign(): string {
    return this.ecredit?.currencySign || '$';
  }

  /** Forgets the store of another brand. The page of this one may still be open beneath. */
  setVirtualStoreId(id: Id | undefined): void {
    if (id === this.virtualStoreId) return;
    this.virtualStoreId = id;
    this.virtualStore = this.ecreditPolicy = undefined;
  }

  setVirtualStore(store: Store): void {
    this.virtualStore = store;
    this.ecreditPolicy = store.crm?.ecreditPolicy;
    this.setEwalletGroupId(store.menu?.ecredit?.groupIds?.[0]);
  }

  setEwalletGroupId(id?: Id): void {
    this.ewalletGroupId = id == null ? BUILD_SETTINGS.ewalletGroupId : String(id);
  }

  /** The worth of a unit in money; 0 until a store says so. */
  getEcreditRatio(): number {
    return ecreditRatio(this.virtualStore?.smallestCurrencyUnit);
  }

  getTopUpItemPriceByPoints(points: number): number {
    return priceOfUnits(points, this.virtualStore?.smallestCurrencyUnit);
  }

  /** Without a store id it never answers. */
  getVirtualStore(): Observable<ApiAnswer<object>> {
    if (!this.virtualStoreId) return NEVER;
    const params = { menu: 'takeaway', locale: 'multi', nocache: true };
    return this.dataService.getRaw(apiPath`/api/v1/menu/store/${this.virtualStoreId}.json`, params);
  }

  /** Fetches the balance anew. Silent but for a session that has ended. */
  updateMember(): void {
    if (!this.context.member) return;
    this.memberRefresh.refreshOrSignOut();
  }

  /** Takes the balance that is left after an order was paid from the wallet. */
  handleEwallet({ afterEcredit }: Pick<PlacedOrder, 'afterEcredit'>): void {
    const { ecredit } = this;
    const { member } = this.context;
    if (!member || !ecredit || typeof afterEcredit !== 'number') return;
    const changed = { ...member, ecredit: { ...ecredit, balance: afterEcredit } };
    this.memberRefresh
      .change(of(changed))
      // Not as a new member: the record may name neither the membership nor the session.
      .subscribe((record) => this.memberContextManager.updateMemberData(record));
  }
}
