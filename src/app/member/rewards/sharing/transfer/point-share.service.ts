import { Injectable } from '@angular/core';
import type { Id } from '../../../../model/id';

/** A gift of points or e-stamps that waits for its confirmation. */
export interface PointShare {
  /** With its leading "+". */
  countryCode: string;
  phone: string;
  /** The balance before the gift: points, or e-stamps. */
  points: number;
  /** What the friend gets. */
  pointShared: number;
  campaignId?: Id;
}

/** Carries the choice from one screen to the next. */
@Injectable({ providedIn: 'root' })
export class PointShareService implements Partial<PointShare> {
  countryCode?: string;
  phone?: string;
  points?: number;
  pointShared?: number;
  campaignId?: Id;

  /** Hands the choice over once: going forward in the history must not find it again. */
  take(): PointShare | undefined {
    const { countryCode = '', phone = '', points = 0, pointShared, campaignId } = this;
    this.countryCode = this.phone = undefined;
    this.points = this.pointShared = this.campaignId = undefined;
    return pointShared ? { countryCode, phone, points, pointShared, campaignId } : undefined;
  }
}
