import { inject, Injectable } from '@angular/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { HostTakeover } from '../../../platform/container/host-takeover';

/** Inside the app container the menu is asked for as the host's member, or else as a guest. */
@Injectable({ providedIn: 'root' })
export class ContainerSession {
  private readonly hostTakeover = inject(HostTakeover);
  private readonly platformService = inject(PlatformService);
  private readonly memberContext = inject(MemberContext);
  private readonly memberContextManager = inject(MemberContextManager);

  /** The session to load a menu with. The given one stays for whoever has signed in here. */
  async choose(given?: string): Promise<string | undefined> {
    if (!this.platformService.isSDK()) return given;
    // Asked first: until the host app has answered, the member of the last container is still here.
    const hostSession = await this.hostTakeover.getDeeplinkMemberSid();
    const { memberContext } = this;
    if (!memberContext.isGuest() && !memberContext.member?.isSdkMember) return given;
    const sessionId = given || hostSession;
    if (!sessionId) await this.memberContextManager.checkGuestLogin();
    return sessionId;
  }
}
