import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { DataService } from '../../../../core/backend/data.service';
import { MainContext } from '../../../../core/context/main-context';

/** Sets the password of a member who is signed in, or who has followed the link of a reset mail. */
@Injectable({ providedIn: 'root' })
export class CrmPasswordService {
  private readonly dataService = inject(DataService);
  private readonly context = inject(MainContext);

  /** @param original The present password, or the code that was sent in its place. */
  change(original: string, password: string): Observable<unknown> {
    return this.put('resetInApp', { original, password });
  }

  resetByLink(token: string, password: string): Observable<unknown> {
    return this.put('resetByOtp', { password, token });
  }

  private put(action: string, passwords: object): Observable<unknown> {
    const { crm, brand, userLang: locale } = this.context;
    const params = { action, crmId: crm?.id, brandId: brand?.id, ...passwords, locale };
    return this.dataService.putWithParams('/api/v1/crm/password.json', params);
  }
}
