import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { debounceTime, filter, firstValueFrom, type Observable, startWith } from 'rxjs';
import { MainContext } from '../../core/context/main-context';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../core/context/member/member-record';
import { PlatformService } from '../../core/shell/platform.service';
import { sameId } from '../../model/id';
import { MiniAppService } from '../../platform/container/mini-app.service';
import { MiniProgramBridgeService } from '../../platform/device/mini-program-bridge.service';
import { askAuthCode } from '../../platform/device/wallet-messages';
import { hasOutletPart } from '../../platform/navigation/address';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DELAYS } from '../../util/delays';
import { giveUpAfter } from '../../util/time/wait';
import { OrderSessions } from '../loading/session/order-sessions';
import { isSignIn } from './login-records';

/**
 * Signs in the user of the wallet in whose mini program the page runs. Each visit asks who that is:
 * the wallet may since have got another one. Nothing waits for it: until then, and after a refusal
 * or silence, the guest orders as who he is.
 */
@Injectable({ providedIn: 'root' })
export class WalletSignIn {
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly platformService = inject(PlatformService);
  private readonly sessions = inject(OrderSessions);
  private readonly miniAppService = inject(MiniAppService);
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);
  private readonly bridge = inject(MiniProgramBridgeService);

  async begin(): Promise<void> {
    await this.memberContext.restored;
    if (!this.isWanted) return;
    const member = (await this.containerMember()) ?? (await this.memberByCode());
    if (!member) return;
    await this.dialogsClosed();
    if (!this.isWanted || sameId(member.id, this.memberContext.memberId)) return;
    this.miniAppService.setMember(member);
    this.memberContext.isFromWallet = true;
    void this.memberContext.save();
    // A brand that serves members only has asked for one meanwhile, and lets nobody out of that page.
    if (this.isAtSignIn) this.routingService.navigateCloseAllModal();
  }

  /**
   * Not for a member who has signed in by hand, nor for a guest who has signed out, until he opens
   * another link. Nor at the checkout, where prices and contact would change while he pays.
   */
  private get isWanted(): boolean {
    const { memberContext, memberContextManager } = this;
    const isPaying = location.pathname.includes('checkout');
    const isFree = !memberContext.isMember() || !!memberContext.isFromWallet;
    return isFree && memberContextManager.takesLinks && !isPaying;
  }

  private get isAtSignIn(): boolean {
    return location.pathname.includes('modal:auth/');
  }

  /** A dish whose dialog is open would go into the member's order at the guest's price. */
  private async dialogsClosed(): Promise<void> {
    const moments = this.router.events.pipe(
      startWith(null),
      // A dialog's opener hears its answer a moment after it has closed, and may open the next.
      debounceTime(DELAYS.promptTurn),
      filter(() => this.isAtSignIn || !hasOutletPart(location.pathname)),
    );
    await firstValueFrom(moments);
  }

  /** The container may have kept the member for long, so the back end says whose session it is now. */
  private async containerMember(): Promise<MemberRecord | null> {
    const kept = await new Promise<MemberRecord | undefined>((resolve) => {
      this.miniAppService.getContainerMember(resolve, () => resolve(undefined));
      giveUpAfter(DELAYS.walletAnswer, () => resolve(undefined));
    });
    return kept?.sessionId ? acceptedMember(this.sessions.memberOf(kept.sessionId)) : null;
  }

  private async memberByCode(): Promise<MemberRecord | null> {
    const { context, platformService } = this;
    const auth = await askAuthCode(this.bridge);
    if (!auth?.authCode) return null;
    return acceptedMember(
      this.miniAppService.alipayLogin(
        context.brandId ?? '',
        platformService.getContainer() ?? '',
        platformService.getAlipayAppId() ?? '',
        auth.authCode,
      ),
    );
  }
}

async function acceptedMember(
  answer: Observable<MemberRecord | null | undefined>,
): Promise<MemberRecord | null> {
  const member = await firstValueFrom(answer).catch(() => null);
  return isSignIn(member) ? member : null;
}
