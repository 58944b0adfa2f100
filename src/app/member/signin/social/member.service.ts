import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ApiAnswer } from '../../../core/backend/api-answer';
import { DataService } from '../../../core/backend/data.service';
import { ConfigService } from '../../../core/backend/profile/config.service';
import type { MemberRecord } from '../../../core/context/member/member-record';
import type { Id } from '../../../model/id';

/** Signs in with an account of elsewhere. The session of this device has no part in it. */
@Injectable({ providedIn: 'root' })
export class MemberService {
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(DataService);

  constructor() {
    const member = this.configService.getLocal<MemberRecord>('member');
    if (!member) return;
    if (member.sessionId) this.configService.setSessionId(member.sessionId);
    // For other pages of this host. A sign-out removes it.
    this.configService.setLocal('tessaly.member', member);
  }

  googleLogin(googleId: string, token: string): Observable<MemberRecord> {
    return this.post('/api/v1/store/glogin.json', { googleId, token });
  }

  /** @param join Also makes an account for somebody new. */
  FBloginOrRegistration(
    facebookId: string,
    token: string,
    join: boolean,
    storeId: Id | null | undefined,
    brandId: Id | null | undefined,
    marketing: boolean,
  ): Observable<MemberRecord> {
    const type = join ? 'login' : undefined;
    const params = { facebookId, token, join, brandId, marketing, storeId, type };
    return this.post('/api/v1/store/flogin.json', params);
  }

  private post(url: string, params: object): Observable<MemberRecord> {
    return this.dataService
      .postWithBodyAndParamsAndHeaders<ApiAnswer>(url, undefined, params)
      .pipe(map(({ data }) => data as MemberRecord));
  }
}
