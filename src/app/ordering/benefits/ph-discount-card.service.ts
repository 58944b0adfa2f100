import { inject, Injectable } from '@angular/core';
import { onSignOut } from '../../core/context/member/sign-outs';
import { SettingManager } from '../../core/context/setting-manager';
import { OrderManager } from '../../engine/order/order-manager';
import type { Benefit } from '../../model/discount/benefit';
import type { Discount } from '../../model/discount/discount';
import type { Store } from '../../model/store/store';

export interface PhCard {
  /** "elder" or "disability". */
  role: string;
  name: string;
  number: string;
}

const isForCardHolders = ({ conditions }: Discount) => conditions?.[0]?.type === 'demo';

/** The Philippines' discount cards for senior citizens and persons with disability. Never saved. */
@Injectable({ providedIn: 'root' })
export class PhDiscountCardService {
  private readonly orderManager = inject(OrderManager);
  private readonly settingManager = inject(SettingManager);

  phCards: PhCard[] = [];
  /** The size of the party, for a discount per person; 0 until it is chosen. */
  groupSize = 0;

  constructor() {
    onSignOut(() => {
      this.clearPhCards();
      this.groupSize = 0;
    });
  }

  hasPhDiscountFeature(store?: Pick<Store, 'country'> | null): boolean {
    const { mode, store: current } = this.orderManager;
    return (
      (mode === 'takeaway' || mode === 'delivery') &&
      (store?.country || current?.country) === 'PH' &&
      this.settingManager.get('openPhDiscountCardFeature') &&
      this.discounts.length > 0
    );
  }

  /** Whether the first card's role has a discount that is worked out per person. */
  isSetPaxDiscountByPhcardRole(): boolean {
    const role = this.getPhcardRole();
    if (!role) return false;
    return this.discounts
      .filter(isForCardHolders)
      .some(
        ({ conditions, benefits }) =>
          conditions?.[0].demos?.includes(role) && this.isOpenDiscountPax(benefits),
      );
  }

  /** Whether a card has earned one of these promotions. */
  hasPhCardDiscount(promotions?: readonly Discount[] | null): boolean {
    return promotions?.some(isForCardHolders) ?? false;
  }

  getPhcardRole(): string | undefined {
    return this.phCards.at(0)?.role;
  }

  isOpenDiscountPax(benefits?: readonly Benefit[] | null): boolean {
    return !!benefits?.[0]?.paxDiscountable;
  }

  /** Whether the guest is asked for the size of the party. */
  isShowGroupSizeFlow(): boolean {
    return this.hasPhCard() && this.isSetPaxDiscountByPhcardRole();
  }

  hasPhCard(): boolean {
    return this.phCards.length > 0;
  }

  getPhCardsAmount(): number {
    return this.phCards.length;
  }

  setPhCards(cards?: PhCard[] | null): void {
    this.phCards = cards ?? [];
  }

  /** Takes the card out that says the same as this one. */
  deletePhCards(card?: PhCard | null): void {
    const found = this.phCards.findIndex(
      ({ role, name, number }) =>
        role === card?.role && name === card.name && number === card.number,
    );
    this.phCards = this.phCards.filter((_, index) => index !== found);
  }

  getPhCards(): PhCard[] {
    return this.phCards;
  }

  clearPhCards(): void {
    this.phCards = [];
  }

  getGroupSize(): number {
    return this.groupSize;
  }

  private get discounts(): Discount[] {
    return this.orderManager.store?.menu?.discounts ?? [];
  }
}
