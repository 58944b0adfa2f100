import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { DataService } from '../backend/data.service';
import type { MemberRecord } from '../context/member/member-record';

/** The ways to sign in. So far there is only the one that ordering links use. */
@Injectable({ providedIn: 'root' })
export class CoreLoginService {
  private readonly dataService = inject(DataService);

  /** Signs in by member id, with a brand or, with `isCourt`, a food court. */
  loginWithMemberId(
    memberId: string,
    brandId: string | number | null | undefined,
    isCourt = false,
  ): Observable<MemberRecord> {
    return this.dataService.postWithParams('/api/v1/store/login.json', {
      type: 'crm',
      subtype: 'code',
      [isCourt ? 'courtId' : 'brandId']: brandId,
      code: memberId,
    });
  }
}
