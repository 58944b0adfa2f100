import { Injectable } from '@angular/core';
import { fromStoreClock, toStoreClock } from './time-zone';

/** A smaller difference is put down to the network and left alone. */
const TOLERATED_DRIFT = 60_000;
const OFFSET_STEP = 30_000;

/** The application's clock: the device's, corrected when it is noticeably off the back end's. */
@Injectable({ providedIn: 'root' })
export class TimeService {
  /** Milliseconds added to the device clock. */
  offset = 0;

  /** The uncorrected device clock. */
  getRawTime(): number {
    return Date.now();
  }

  getTime(): number {
    return this.getRawTime() + this.offset;
  }

  /** Sets the correction from the time that the back end has just reported. */
  setServerVerifiedTime(serverTime: number): void {
    const drift = serverTime - this.getRawTime();
    if (!Number.isFinite(drift)) return;
    if (Math.abs(drift) < TOLERATED_DRIFT) {
      this.offset = 0;
      return;
    }
    this.offset = Math.round(drift / OFFSET_STEP) * OFFSET_STEP;
  }

  /**
   * Reads `time` as the store's wall clock and gives the moment that it means. With `reverse`, a
   * moment is moved so that the device shows the store's wall clock.
   */
  changeStoreLocalTimeZone(zone?: string | null, time?: number | null, reverse = false): number {
    return (reverse ? toStoreClock : fromStoreClock)(zone, time || this.getTime());
  }
}
