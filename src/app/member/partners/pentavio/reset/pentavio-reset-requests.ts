/*
 * Sends the three requests of a password reset to one address, told apart by their action. The
 * account is remembered when the code is requested and added to the later requests, so
 * requestCode() has to come first; the account arguments of checkCode() are ignored.
 */
import { inject, Injectable } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';
import type { ApiAnswer } from '../../../../core/backend/api-answer';
import { DataService } from '../../../../core/backend/data.service';
import { MainContext } from '../../../../core/context/main-context';
import type { ContactType, Identity, Verification } from '../../../../engine/login/login-records';
import type { ResetRequests } from '../../../signin/kit/reset/code-reset-page';

/** A reset with the programme, which knows the account by its card from the first code on. */
@Injectable()
export class PentavioResetRequests implements ResetRequests {
  private readonly dataService = inject(DataService);
  private readonly context = inject(MainContext);

  private cardNo?: string;
  private owner: object = {};

  requestCode(account: Identity, type: ContactType): Observable<unknown> {
    this.owner = { ...account, type };
    // The card is taken from the answer once. A later answer does not replace a card that is
    // already known.
    return this.post<{ cardNo?: string }>('requestOtp').pipe(
      tap((answer) => (this.cardNo ??= answer.data?.cardNo)),
    );
  }

  checkCode(_account: Identity, _type: ContactType, code: string): Observable<string | undefined> {
    // The token may stand inside data or beside it; if both are missing the result is undefined,
    // which the page treats as no success.
    return this.post<Verification>('verifyByOtp', { cardNo: this.cardNo, token: code }).pipe(
      map(({ data, token }) => data?.token ?? token),
    );
  }

  setPassword(token: string, password: string, confirm: string): Observable<unknown> {
    return this.post('resetByOtp', { token, password, confirm });
  }

  private post<T = unknown>(action: string, fields = {}): Observable<ApiAnswer<T> & T> {
    const params = { action, ...this.owner, crmId: this.context.crm?.id, ...fields };
    return this.dataService.postWithBodyAndParamsAndHeaders(
      '/api/v1/store/password.json',
      null,
      params,
      {},
      true,
    );
  }
}
