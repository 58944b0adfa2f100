import { Injectable } from '@angular/core';
import { SignInRequest } from './sign-in-request';

/** Where the brand wants it, guests are reminded to sign in before they order. */
@Injectable({ providedIn: 'root' })
export class SignInReminder extends SignInRequest {
  constructor() {
    super('loginReminderBeforeOrder');
  }

  /** True when sign-in has opened. Its one way around is to go on as a guest, with `asGuest`. */
  show(asGuest?: () => void): boolean {
    const callback = (answer?: { continueAsGuest?: boolean }) => {
      if (answer?.continueAsGuest) asGuest?.();
    };
    return this.open({ guestLogin: true, callback });
  }
}
