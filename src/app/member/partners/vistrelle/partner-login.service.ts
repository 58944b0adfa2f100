import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { MainContext } from '../../../core/context/main-context';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { ADDRESSES, LoginRequests } from '../../../engine/login/login-requests';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';

/** The requests of a Vistrelle programme, and the way to its registration. */
@Injectable({ providedIn: 'root' })
export class PartnerLoginService extends LoginRequests {
  readonly context = inject(MainContext);
  protected readonly registerCheckMethod = 'post';
  protected override readonly smsCheck = ADDRESSES.partnerSms;

  private readonly crmRoutingService = inject(CrmRoutingService);

  login(params: object): Observable<MemberRecord> {
    return this.data(ADDRESSES.login, params);
  }

  /** Without a brand or a group there is nothing to register for. */
  goRegisterPage(...known: Parameters<CrmRoutingService['goRegister']>): void {
    const { brandId, groupId } = this.context;
    if (brandId || groupId) this.crmRoutingService.goRegister(...known);
  }

  /** @param data May replace the programme's ids. */
  sendRegisterData(data: object = {}): Observable<MemberRecord> {
    return this.data(ADDRESSES.member, { ...this.programme, ...data }, { method: 'put' });
  }
}
