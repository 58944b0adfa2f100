import { inject, Injectable } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../core/context/member/member-record';
import { CrmBaseService } from '../../ui/crm-base.service';

interface GuestAnswer {
  /** Some back ends name it inside the record instead. */
  sessionId?: string;
  data?: MemberRecord;
}

/** Signs the device in as a guest, whose address book can then be asked for. */
@Injectable({ providedIn: 'root' })
export class LocatorGuestLoginService extends CrmBaseService {
  private readonly memberContextManager = inject(MemberContextManager);

  /** Yields whoever is signed in then: a slow answer replaces no member. */
  guestLogin(): Observable<MemberRecord | null> {
    this.aq.url = '/api/v1/store/devicelogin.json';
    this.aq.method = 'post';
    this.aq.params = { deviceId: this.configs.getDeviceId(), brandId: this.context.brandId };
    return this.aq.getJson<GuestAnswer>().pipe(
      tap((answer) => this.take(answer)),
      map(() => this.context.member),
    );
  }

  private take({ sessionId, data }: GuestAnswer): void {
    const guest = { ...data, sessionId: sessionId ?? data?.sessionId };
    if (!guest.sessionId) throw new Error('The guest sign-in has brought no session.');
    if (!this.context.holdsMember()) this.memberContextManager.setMemberData(guest);
  }
}
