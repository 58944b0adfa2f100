import { Injectable } from '@angular/core';
import { SignInRequest } from '../../shared/member/sign-in-request';

/** Where the brand serves members only: the menu asks for one, and so does each step to an order. */
@Injectable({ providedIn: 'root' })
export class MandatorySignIn extends SignInRequest {
  constructor() {
    super('mandatoryLogin');
  }

  /** True when sign-in has opened. It offers no way around it, but the browser's Back is one. */
  ask(): boolean {
    return this.open();
  }
}
