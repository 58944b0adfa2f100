/*
 * Holds the signed-in member's usable coupons and fetches them once for a session, unless the
 * request fails. Callers may invoke follow as often as they like: it compares the current session
 * with the remembered one, drops what belonged to a former one, and asks only when a valid
 * membership is there. The result is kept here and also handed to the member context.
 */
import { inject, Injectable, type OnDestroy } from '@angular/core';
import { Subscription } from 'rxjs';
import { ConfigService } from '../../../../core/backend/profile/config.service';
import { MainContext } from '../../../../core/context/main-context';
import { MemberContext } from '../../../../core/context/member/member-context';
import type { Offer } from '../../../../model/order/offer';
import { MemberRefresh } from '../../../../shared/member/refresh/member-refresh.service';
import { usableOffers } from '../../../../shared/member/refresh/usable-offers';

/** The coupons that the member holds, fetched once for each sign-in. */
@Injectable()
export class MemberOffers implements OnDestroy {
  private readonly configService = inject(ConfigService);
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly memberRefresh = inject(MemberRefresh);

  activeRewards: Offer[] = [];
  /** The session for which they were fetched, or are on their way. */
  private session: string | null = null;
  /**
   * The empty subscription is already closed, so isLoading is false before the first request.
   */
  private loading = Subscription.EMPTY;

  get isLoading(): boolean {
    return !this.loading.closed;
  }

  ngOnDestroy(): void {
    this.loading.unsubscribe();
  }

  /** What belongs to a former member is gone at once. After a failure, the next call tries again. */
  follow(): void {
    const isMember = this.memberContext.isMember();
    const session = isMember ? this.configService.getSessionId() : null;
    if (session !== this.session) this.drop();
    // A remembered session means that its request is under way or answered, so repeated calls end
    // here.
    if (!session || this.session || !this.hasMembership) return;
    // Set before subscribing: an error that came at once would otherwise clear the mark first and
    // then be overwritten, and no later call would try again.
    this.session = session;
    this.loading = this.memberRefresh
      .offers({ brandId: this.context.brandId, locale: 'multi' })
      .subscribe({
        next: (offers) => this.take(usableOffers(offers)),
        error: () => (this.session = null),
      });
  }

  private get hasMembership(): boolean {
    const { membership } = this.context;
    return !!membership && (!membership.status || membership.status === 'active');
  }

  private drop(): void {
    // Cancelled first, so that a late answer for the former member cannot fill the list again.
    this.loading.unsubscribe();
    this.session = null;
    this.activeRewards = [];
  }

  private take(offers: Offer[]): void {
    this.activeRewards = offers;
    this.memberContext.setAvailableRewards(offers);
  }
}
