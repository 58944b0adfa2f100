import { Directive } from '@angular/core';
import type { ValidatorFn } from '@angular/forms';
import type { Observable } from 'rxjs';
import { BasePage } from '../../../../core/ui/base-page';
import type { ContactType, Identity } from '../../../../shared/member/login/login-records';

/** What is on screen: the account, its code, the new password. */
export type ResetStage = 0 | 1 | 2;

/** The three requests of a reset. */
export interface ResetRequests {
  requestCode(account: Identity, type: ContactType): Observable<unknown>;
  /** Yields the token for the last request. */
  checkCode(account: Identity, type: ContactType, code: string): Observable<string | undefined>;
  setPassword(token: string, password: string, confirm: string): Observable<unknown>;
}

/** A reset by one-time code. A flow gives its requests, and what a new password must be. */
@Directive()
export abstract class CodeResetPage extends BasePage {
  protected abstract readonly requests: ResetRequests;
  protected abstract readonly passwordRules: ValidatorFn[];

  stage: ResetStage = 0;
}
