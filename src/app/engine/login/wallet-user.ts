import { inject, Injectable } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MainContext } from '../../core/context/main-context';
import { MemberContext } from '../../core/context/member/member-context';
import type { MemberRecord } from '../../core/context/member/member-record';
import { PlatformService } from '../../core/shell/platform.service';
import { sameId } from '../../model/id';
import { MiniAppService } from '../../platform/container/mini-app.service';
import { MiniProgramBridgeService } from '../../platform/device/mini-program-bridge.service';
import { askAuthCode } from '../../platform/device/wallet-messages';
import { DELAYS } from '../../util/delays';
import { giveUpAfter } from '../../util/time/wait';
import { OrderSessions } from '../loading/session/order-sessions';
import { isSignIn } from './login-records';

/** Asks the wallet in whose mini program the page runs who its user is. */
@Injectable({ providedIn: 'root' })
export class WalletUser {
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly platformService = inject(PlatformService);
  private readonly sessions = inject(OrderSessions);
  private readonly miniAppService = inject(MiniAppService);
  private readonly bridge = inject(MiniProgramBridgeService);
  private readonly configService = inject(ConfigService);

  /** The member whom the wallet names, or nobody after a refusal or silence. */
  async member(): Promise<MemberRecord | null> {
    return (await this.containerMember()) ?? (await this.memberByCode());
  }

  /** The same member stays in the session that he has, unless that has ended. */
  async isSignedIn({ id, sessionId }: MemberRecord): Promise<boolean> {
    if (!sameId(id, this.memberContext.memberId)) return false;
    if (sessionId === this.configService.getSessionId()) return true;
    return sameId(id, (await acceptedMember(this.sessions.memberOf()))?.id);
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
