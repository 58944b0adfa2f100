import { inject, Injectable } from '@angular/core';
import { SettingManager } from '../../core/context/setting-manager';
import { MINUTE } from '../../util/time/clock-text';

/** How long the menu that a guest has seen counts as current. */
@Injectable({ providedIn: 'root' })
export class OrderTimerService {
  private readonly settingManager = inject(SettingManager);

  /** The end of the window; null without one. */
  maxTimestamp: number | null = null;

  isOrderTimeoutSet(): boolean {
    return !this.settingManager.get('disableOrderTimeout');
  }

  isOrderTimeout(): boolean {
    return this.maxTimestamp !== null && Date.now() > this.maxTimestamp;
  }

  /** Opens a new window, or clears it where time-outs are off. */
  startTimer(): void {
    const minutes = this.settingManager.get('menu.forceRefreshInterval', 60);
    this.maxTimestamp = this.isOrderTimeoutSet() ? Date.now() + minutes * MINUTE : null;
  }
}
