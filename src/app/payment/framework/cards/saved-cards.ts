import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, map, type Observable } from 'rxjs';
import { sameSession } from '../../../core/answers';
import { ConfigService } from '../../../core/backend/profile/config.service';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { memberChanges } from '../../../core/context/member/member-changes';
import { MemberContext } from '../../../core/context/member/member-context';
import type { CardToken } from '../../../model/member/card-token';
import type { Store } from '../../../model/store/store';
import { SavedCardRequests } from './saved-card-requests';

/** A saved card, or one that is yet to be typed. */
export type CardChoice = CardToken | 'new';

export interface CardChosen {
  savedCard?: CardChoice;
}

export interface CardRemoved {
  token?: CardToken;
}

/** What the cards need of their payment component. */
export interface CardPayment {
  readonly paymentConfig?: PaymentConfig | null;
  readonly store?: Store | null;
  paymentInfoIsValid: boolean;
}

/** The member's saved cards at one payment component, which makes this in a field. */
export class SavedCards {
  private readonly configService = inject(ConfigService);
  private readonly requests = inject(SavedCardRequests);
  private readonly memberContext = inject(MemberContext);
  private readonly destroyRef = inject(DestroyRef);

  cardsToken: CardToken[] = [];
  newCardOrSavedCard: CardChoice = 'new';
  /** The member asks to save the new card. */
  isSavedCard = false;

  /** Whose cards are listed; none for a component that has not asked for any. */
  private gateway?: string;

  constructor(private readonly payment: CardPayment) {
    memberChanges(this.memberContext)
      .pipe(takeUntilDestroyed())
      .subscribe(({ hasLeft }) => (hasLeft ? this.startOver() : this.listForNewMember()));
  }

  /** Lists the cards that the gateway stores, and chooses the first. A failure changes nothing. */
  load(gateway = this.payment.paymentConfig?.gateway): void {
    this.gateway = gateway;
    this.fetch().subscribe((cards) => {
      this.cardsToken = cards;
      this.newCardOrSavedCard = cards[0] ?? 'new';
      if (cards.length) this.payment.paymentInfoIsValid = true;
    });
  }

  /** Ticks the box that saves a new card, where one can be saved. */
  offerSaving(): void {
    this.isSavedCard = this.canSave();
  }

  choose({ savedCard }: CardChosen): void {
    if (!savedCard) return;
    this.newCardOrSavedCard = savedCard;
    const isSaved = savedCard !== 'new';
    this.payment.paymentInfoIsValid = isSaved || checksCardItself(this.payment.paymentConfig);
    if (isSaved) this.offerSaving();
  }

  /** Takes a card off the list once the back end has removed it. */
  drop({ token }: CardRemoved): void {
    if (!token) return;
    const key = this.payment.paymentConfig?.gateway === 'bizforest' ? 'value' : 'id';
    const isRemoved = (card: CardChoice) => card !== 'new' && card[key] === token[key];
    this.cardsToken = this.cardsToken.filter((card) => !isRemoved(card));
    if (isRemoved(this.newCardOrSavedCard)) this.choose({ savedCard: this.cardsToken[0] ?? 'new' });
  }

  isListShown(): boolean {
    return this.memberContext.isMember() && this.cardsToken.length > 0;
  }

  isSavingOffered(): boolean {
    return this.canSave() && this.newCardOrSavedCard === 'new';
  }

  private canSave(): boolean {
    return this.memberContext.isMember() && !!(this.payment.paymentConfig?.['tokenize'] ?? true);
  }

  /** Nobody may see, or pay with, the cards of the member before. */
  private startOver(): void {
    this.cardsToken = [];
    if (this.newCardOrSavedCard !== 'new') this.choose({ savedCard: 'new' });
    this.offerSaving();
    this.load(this.gateway ?? '');
  }

  /** A guest may sign in on the way to paying: no saved card takes the place of the typed one. */
  private listForNewMember(): void {
    this.fetch().subscribe((cards) => (this.cardsToken = cards));
  }

  private fetch(): Observable<CardToken[]> {
    if (!this.gateway || !this.memberContext.isMember()) return EMPTY;
    return this.requests.list(this.payment.store, this.payment.paymentConfig?.id).pipe(
      map((cards) => cards.filter(({ gateway }) => gateway === this.gateway)),
      sameSession(this.configService),
      catchError(() => EMPTY),
      takeUntilDestroyed(this.destroyRef),
    );
  }
}

/** These take a new card in fields or on a page of their own, which we cannot look into. */
function checksCardItself(config: PaymentConfig | null | undefined): boolean {
  const { gateway = '', method } = config ?? {};
  return (
    gateway === 'bizforest' || (method === 'creditcard' && ['mpgs', 'mpgsV2'].includes(gateway))
  );
}
