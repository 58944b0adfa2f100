import { Injectable } from '@angular/core';

/** Opens the flow that belongs to the brand's loyalty programme. */
@Injectable({ providedIn: 'root' })
export class CrmTypeRedirectGuard {
  canActivate(): boolean {
    return true;
  }
}
