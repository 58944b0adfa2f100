import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, type Observable, startWith, switchMap, take } from 'rxjs';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import {
  memberOf,
  type MemberRecord,
  programmeBrand,
} from '../../../core/context/member/member-record';
import { SettingManager } from '../../../core/context/setting-manager';
import { OrderManager } from '../../../engine/order/order-manager';
import { sameId } from '../../../model/id';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { MemberRefresh } from '../../../shared/member/refresh/member-refresh.service';
import { DELAYS } from '../../../util/delays';
import { CheckoutExtras } from '../extras/checkout-extras';
import { CheckoutPayments } from '../pricing/checkout-payments';
import { CheckoutState } from './checkout-state';
import { InvalidItems } from './invalid-items';
import { newsConsent } from './news-consent';

const GREEN_PROGRAMME = 'ecolune';

/** Who is ordering: their consents and programmes, and what follows when that changes. */
@Injectable()
export class CheckoutMember {
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly settingManager = inject(SettingManager);
  private readonly orderManager = inject(OrderManager);
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);
  private readonly state = inject(CheckoutState);
  private readonly payments = inject(CheckoutPayments);
  private readonly extras = inject(CheckoutExtras);
  private readonly invalidItems = inject(InvalidItems);
  private readonly destroyRef = inject(DestroyRef);
  /** The member whom the page asks for news. */
  private askedMember?: MemberRecord | null;

  /** The consents and programmes that the order starts with. */
  presetChoices(): void {
    const { state, memberContext, settingManager, orderManager } = this;
    const { member } = memberContext;
    if (state.acceptMarketingInPaymentPage && memberContext.isGuest()) {
      orderManager.marketing = settingManager.get('orderMarketingDefault', true);
    }
    const wantsNews = newsConsent(memberContext);
    if (memberContext.isMember() && !wantsNews) {
      // On only for somebody who has never been asked: a "no" stands.
      state.memberMarketing = wantsNews ?? true;
      state.showMemberMarketing = settingManager.get('showMemberMarketing', true);
      this.askedMember = member;
    }
    const isGreen = !!member?.gm?.id && !!member.gm.programs?.includes(GREEN_PROGRAMME);
    orderManager.programs = isGreen ? [GREEN_PROGRAMME] : [];
  }

  /** Acts on the present member at once, and then on every change. */
  follow(): void {
    if (this.memberContext.isMember()) this.updateMember();
    const changes = this.memberContext.listen('member').pipe(takeUntilDestroyed(this.destroyRef));
    changes.subscribe((member) => {
      this.payments.followMember();
      this.keepNewsQuestionFor(member);
      if (!memberOf(member)) this.memberWent();
      else if (this.state.view === 'standard') this.extras.refreshAccessory2Sections();
    });
    // A guest's first record changes no price, but the next one after a member does.
    let hadMember = false;
    changes
      .pipe(
        filter((member) => (hadMember ||= !!memberOf(member))),
        switchMap(() => this.whenOnTop()),
      )
      .subscribe(() => this.askForPrice());
  }

  /** At once, or when the dialogs are closed: one of them may be paying for a top-up. */
  private whenOnTop(): Observable<unknown> {
    return this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      startWith(null),
      filter(() => !this.routingService.isAux()),
      take(1),
      takeUntilDestroyed(this.destroyRef),
    );
  }

  /** A table's bill has a price of its own, but none for the e-wallet. */
  private askForPrice(): void {
    const isCart = this.state.view === 'standard';
    this.state.askForPrice({
      delay: DELAYS.priceAfterSignIn,
      unless: () =>
        (isCart && this.invalidItems.checkInvalidItems('changeUsergroup')) ||
        !(this.state.isPricedHere || this.payments.isEwalletChosen),
    });
  }

  /** Nobody is signed up by another's answer. Who signs in now is asked with the next order. */
  private keepNewsQuestionFor(member: MemberRecord | null): void {
    if (sameId(member?.id, this.askedMember?.id)) return;
    this.state.showMemberMarketing = this.state.memberMarketing = false;
  }

  private memberWent(): void {
    if (this.state.view === 'standard') this.extras.dropAddOnsOfMembers();
  }

  /** Points and balance may have changed since the sign-in. Without an answer the record stays. */
  private updateMember(): void {
    const { groupId } = this.context;
    this.memberRefresh
      .refresh({ brandId: programmeBrand(this.context), groupId })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (member) => member?.gm && this.memberContext.next('gm', member.gm),
        error: () => undefined,
      });
  }
}
