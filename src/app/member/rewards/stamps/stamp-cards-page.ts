/*
 * Fills the two lists of cards after a short delay. The cards already in the membership are sorted
 * once, while a quiet refresh of the member runs beside them without touching the lists.
 */
import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { timer } from 'rxjs';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { MemberRefresh } from '../../../shared/member/refresh/member-refresh.service';
import { readFailure } from '../../../ui/failure';
import { DELAYS } from '../../../util/delays';
import { sortCards, type StampCard } from './stamp-cells';

/** The base of the pages that list a member’s stamp cards. */
@Directive()
export abstract class StampCardsPage extends CrmBasePage {
  private readonly memberRefresh = inject(MemberRefresh);

  protected activeCards: StampCard[] = [];
  protected expiredCards: StampCard[] = [];
  protected isWaiting = true;

  override ngOnInit(): void {
    super.ngOnInit();
    // Leaving before the delay is over cancels the timer, so no refresh starts for a closed page.
    timer(DELAYS.stampCards)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.waitForMembership());
  }

  protected waitForMembership(): void {
    // Cleared before the cards are checked, or a guest without a membership would wait for ever.
    this.isWaiting = false;
    const cards = this.context.membership?.stampCards as StampCard[] | undefined;
    if (!cards) return;
    // Its answer shows at the next visit: no card moves while it is looked at.
    this.getMember();
    const { active, expired } = sortCards(cards);
    this.activeCards = active;
    this.expiredCards = expired;
  }

  private getMember(): void {
    if (!this.member) return;
    this.memberRefresh.refreshQuietly().subscribe({
      error: (error) => {
        // Only a 401 ends the session. Other failures are dropped, as the cards at hand stay on
        // show.
        if (readFailure(error).status === 401) void this.memberContextManager.endSession(error);
      },
    });
  }
}
