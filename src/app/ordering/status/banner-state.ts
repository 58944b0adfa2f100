export type BannerState = 'success' | 'paid' | 'pending' | 'failed' | 'cancelled';

const STATES = new Map<string, BannerState>([
  ['scheduled', 'success'],
  ['received', 'success'],
  ['ready', 'success'],
  ['completed', 'success'],
  ['paid', 'paid'],
  ['failed', 'failed'],
  ['cancelled', 'cancelled'],
  ['refunded', 'cancelled'],
  ['rejected', 'cancelled'],
]);

/** Where an order stands at a glance, by its combined status. */
export function bannerState(status: string): BannerState {
  return STATES.get(status) ?? 'pending';
}

/** It has failed, or was called off: nothing more comes of it. */
export function isOff(status = ''): boolean {
  return ['failed', 'cancelled'].includes(bannerState(status.toLowerCase()));
}
