import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { DataService } from '../../../../core/backend/data.service';
import { MainContext } from '../../../../core/context/main-context';
import type { AccountCheck, ContactType, Identity } from '../../../../engine/login/login-records';

const VERIFY_ADDRESSES: Record<ContactType, string> = {
  phone: '/api/v1/crm/smsverify.json',
  email: '/api/v1/crm/emailverify.json',
};

/** A card that is free comes with a token. */
export interface CardCheck extends AccountCheck {
  token?: string;
}

/** The requests that bind a member card to a new account. */
@Injectable({ providedIn: 'root' })
export class MemberCardRequests {
  private readonly dataService = inject(DataService);
  private readonly context = inject(MainContext);

  check(code: string): Observable<CardCheck | null> {
    const { brandId } = this.context;
    return this.dataService.postWithParams('/api/v1/login/check.json', { brandId, code });
  }

  /** Stores the details, and sends a code to the contact among them. */
  sendDetails(memberId: string, token: string, details: object): Observable<unknown> {
    const params = { brandId: this.context.brandId, token, memberId, ...details };
    return this.dataService.putWithParams('/api/v1/menu/member.json', params);
  }

  resendCode(type: ContactType, contact: Identity): Observable<unknown> {
    const { crm, groupId } = this.context;
    const address = `${VERIFY_ADDRESSES[type]}?action=resend`;
    return this.dataService.postWithParams(address, { ...contact, crmId: crm?.id, groupId });
  }

  /** Yields nothing for a wrong code, unless it fails. */
  verifyCode(type: ContactType, contact: Identity, code: string): Observable<unknown> {
    const params = { action: 'verify', brandId: this.context.brandId, ...contact, code };
    return this.dataService.postWithParams(VERIFY_ADDRESSES[type], params);
  }
}
