import { Injectable } from '@angular/core';
import type { NavParams } from '../../../platform/navigation/nav-params';

/** The card of the partner programme: linking it, signing in with it, unlinking it. */
@Injectable()
export class PartnerCard {
  /** The number that the guest has typed. */
  kavriloCardNo = '';
  /** The guest is being asked whether another card replaces the linked one. */
  needOverwriteConfirmation = false;

  /** Takes what the partner's sign-in has sent back, and picks the tab that the guest is tied to. */
  start(_navParams: NavParams): void {}

  /** After a price: asks, once, a guest who is back from the partner about using its rewards. */
  offerRewards(_showRewards: () => void): void {}
}
