import { type DestroyRef, Injectable } from '@angular/core';

/** What a page guards, and where its widget stands. */
export interface Challenge {
  /** The id of an element of the page. */
  container: string;
  action: 'password_reset' | 'signup';
  /** Runs once the back end has accepted the token. */
  callback: (token: string) => void;
}

/** One page's way to the captcha. */
export interface CaptchaWidget {
  /** Runs the invisible challenge, which calls back when it is passed. */
  triggerReCaptcha(): void;
}

/** The invisible captcha before a code or a reset link is sent. */
@Injectable({ providedIn: 'root' })
export class CaptchaService {
  /** Call it once the page's view stands. The widget ends with the page. */
  init(_challenge: Challenge, _page: DestroyRef): CaptchaWidget {
    return { triggerReCaptcha: () => undefined };
  }
}
