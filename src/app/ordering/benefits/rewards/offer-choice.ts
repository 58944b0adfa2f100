import { sameId } from '../../../model/id';
import type { Offer } from '../../../model/order/offer';
import { hasOffer, listsOf, type OfferLists, type Programme } from './offer-lists';

/**
 * "one": the order takes a single offer. "oneMore": it takes several, and each opening of the
 * dialog adds one. "several": coupons are marked and unmarked freely.
 */
export type ChoiceKind = 'one' | 'oneMore' | 'several';

export function choiceKind(isCouponMode: boolean, isMultiOffer: boolean): ChoiceKind {
  if (!isMultiOffer) return 'one';
  return isCouponMode ? 'several' : 'oneMore';
}

const NO_OFFERS: OfferLists = { available: [], unavailable: [] };

/** What a member has chosen in the reward dialog, starting from the offers that the order holds. */
export class OfferChoice {
  lists: Record<Programme, OfferLists> = { own: NO_OFFERS, partner: NO_OFFERS };

  /** The offer tapped last; none after a second tap on it. */
  private current?: Offer;
  private marked: Offer[];
  /** Every offer that was available at some time. Only these can be answered. */
  private readonly known = new Map<string, Offer>();

  constructor(
    private readonly kind: ChoiceKind,
    private readonly held: readonly Offer[],
  ) {
    this.marked = [...held];
  }

  get canConfirm(): boolean {
    const { held, marked } = this;
    const differs = marked.length !== held.length || marked.some((one) => !hasOffer(held, one));
    return !!this.current || differs;
  }

  /** The offers that the order is to use. */
  get answer(): Offer[] {
    const kept = this.kind === 'one' ? [] : this.marked;
    const added = this.kind !== 'several' && this.current ? [this.current] : [];
    const ids = new Set([...kept, ...added].map(({ id }) => String(id)));
    return [...ids].flatMap((id) => this.known.get(id) ?? []);
  }

  /** The held offers that the answer gives up, with what they have unlocked. */
  get dropped(): Offer[] {
    const { answer } = this;
    return this.kind === 'one' ? [] : this.held.filter((offer) => !hasOffer(answer, offer));
  }

  /** Takes new lists. The first offer that the order holds is the current one again. */
  show(lists: OfferLists): void {
    for (const offer of lists.available) this.known.set(String(offer.id), offer);
    const hidden = this.kind === 'oneMore' ? this.held : [];
    this.lists = { own: listsOf('own', lists, hidden), partner: listsOf('partner', lists, hidden) };
    this.current = this.held.at(0) ?? this.current;
  }

  isSelected(offer: Offer): boolean {
    return this.kind === 'several'
      ? hasOffer(this.marked, offer)
      : sameId(this.current?.id, offer.id);
  }

  /** Answers the marked coupon that excludes this one, when that keeps it from being marked. */
  tap(offer: Offer): Offer | undefined {
    this.current = sameId(this.current?.id, offer.id) ? undefined : offer;
    if (this.kind !== 'several') return undefined;
    if (hasOffer(this.marked, offer)) {
      this.marked = this.marked.filter(({ id }) => !sameId(id, offer.id));
      return undefined;
    }
    const rival = this.lists.own.available.find(
      (other) => hasOffer(this.marked, other) && excludeEachOther(other, offer),
    );
    if (!rival) this.marked.push(offer);
    return rival;
  }
}

function excludeEachOther(a: Offer, b: Offer): boolean {
  const group = a.reward?.discount?.discountGroupId;
  return !!group && sameId(group, b.reward?.discount?.discountGroupId);
}
