import { inject, Injectable } from '@angular/core';
import { MemberContext } from '../../core/context/member/member-context';

/** Holds back the browser's offer to install the application, for a button of ours to make. */
@Injectable({ providedIn: 'root' })
export class InstallPrompt {
  private readonly memberContext = inject(MemberContext);
  private isHeld = false;

  /** From the first call on, for the whole run. */
  hold(): void {
    if (this.isHeld) return;
    this.isHeld = true;
    addEventListener('beforeinstallprompt', (event) => {
      event.preventDefault();
      this.memberContext.deferredPrompt = event;
    });
  }
}
