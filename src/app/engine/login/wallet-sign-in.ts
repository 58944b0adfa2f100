import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { debounceTime, filter, firstValueFrom, merge, startWith } from 'rxjs';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { memberOf, type MemberRecord } from '../../core/context/member/member-record';
import { hasLeft } from '../../core/context/member/sign-outs';
import { OrderContext } from '../../core/context/order/order-context';
import { MiniAppService } from '../../platform/container/mini-app.service';
import { hasOutletPart } from '../../platform/navigation/address';
import { DialogKit } from '../../platform/navigation/dialogs/dialog-kit';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { DELAYS } from '../../util/delays';
import { AWAITED_ORDER } from '../order/saved-carts';
import type { SentOrder } from '../order/sent-order';
import { WalletUser } from './wallet-user';

/** The pages on which an order is paid for. */
const PAYING = /checkout|secure-verify|pendingOrder|retry-payment|^\/payment\//;
/** That on which nothing need have been sent yet. */
const CHECKOUT = /^\/order\/store\/[^/]+\/checkout$/;

/**
 * Signs in the user of the wallet in whose mini program the page runs. Each visit asks who that is:
 * the wallet may since have got another one. Nothing waits for it: until then, and after a refusal
 * or silence, the guest orders as who he is.
 */
@Injectable({ providedIn: 'root' })
export class WalletSignIn {
  private readonly memberContext = inject(MemberContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly walletUser = inject(WalletUser);
  private readonly miniAppService = inject(MiniAppService);
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);
  private readonly configService = inject(ConfigService);
  private readonly orderContext = inject(OrderContext);
  private readonly dialogKit = inject(DialogKit);
  private readonly dialogService = inject(DialogService);
  private readonly t = inject(TranslateService);

  /** The member who was here as the visit began. If his session has ended since, the cart is still his. */
  private former: MemberRecord | null = null;
  /** The order that had been sent last before the visit. */
  private sentBefore?: string;

  async begin(): Promise<void> {
    const { memberContext } = this;
    await memberContext.restored;
    this.former = memberOf(memberContext.member);
    this.sentBefore = this.sentLast;
    if (!this.isWanted()) return;
    const member = await this.walletUser.member();
    if (!member || (await this.walletUser.isSignedIn(member))) return;
    await this.nothingBroken();
    if (!this.isWanted()) return;
    const leavesCheckout = this.isPaying && hasLeft(this.former, member);
    this.miniAppService.setMember(member, this.former);
    memberContext.isFromWallet = true;
    void memberContext.save();
    if (leavesCheckout) this.backToMenu();
    // A brand that serves members only has asked for one meanwhile, and lets nobody out of that page.
    else if (this.isAtSignIn) this.routingService.navigateCloseAllModal();
  }

  /**
   * Not for a member who has signed in by hand, nor for a guest who has signed out, until he opens
   * another link. Nor for a guest who is paying, whose prices and contact would change.
   */
  private isWanted(): boolean {
    const { memberContext, memberContextManager } = this;
    const isFree = !memberContext.isMember() || !!memberContext.isFromWallet;
    const staysGuest = this.isPaying && !this.former;
    return isFree && memberContextManager.takesWallet && !staysGuest;
  }

  private get isPaying(): boolean {
    return PAYING.test(location.pathname);
  }

  private get isAtSignIn(): boolean {
    return location.pathname.includes('modal:auth/');
  }

  /**
   * A dish whose dialog is open would go into the member's order at the guest's price, and an order
   * that is on its way stays that of whoever has sent it.
   */
  private async nothingBroken(): Promise<void> {
    const moments = merge(this.router.events, this.dialogKit.allClosed).pipe(
      startWith(null),
      // A dialog's opener hears its answer a moment after it has closed, and may open the next.
      debounceTime(DELAYS.promptTurn),
      filter(() => {
        const isOrdering = !!this.former && this.isOrderOnItsWay;
        return this.isAtSignIn || !(hasOutletPart(location.pathname) || isOrdering);
      }),
    );
    await firstValueFrom(moments);
  }

  private get isOrderOnItsWay(): boolean {
    const { responsePostedOrderJson, orderManager } = this.orderContext;
    // After a lost answer nobody else would find the order, and he would send it again.
    const sent = orderManager.order?.sent?.uuid;
    if (sent && sent === this.sentLast && sent !== this.sentBefore) return true;
    if (!this.isPaying) return false;
    const isCart = CHECKOUT.test(location.pathname) && !orderManager.isCartAside;
    // Between the press and the answer, a question or the sign of a load is open.
    return !isCart || !!responsePostedOrderJson || !!this.dialogKit.dialogs?.openDialogs.length;
  }

  private get sentLast(): string | undefined {
    return this.configService.getLocal<SentOrder>(AWAITED_ORDER)?.uuid;
  }

  /** The cart was the former member's. */
  private backToMenu(): void {
    const { storeId, mode } = this.orderContext;
    this.routingService.navigate(`/order/store/${storeId}/mode/${mode}`, { replaceUrl: true });
    this.dialogService.showAlert('', this.t.instant('byod.dialogs.wallet-member-changed'));
  }
}
