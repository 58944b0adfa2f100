import type { PaymentConfig } from '../../../core/context/init/init-document';
import type { FinishRule } from '../../framework/base/finish';
import type { GuestInputOptions } from '../../framework/contact/guest-options';
import type { OwnRow } from '../../framework/methods/payment-row';
import type { Situation } from '../../framework/methods/situation';
import type { WayBackRule } from './ways-back';

/** An app that must be on the phone. */
export interface WalletApp {
  /** Its URL scheme. */
  ios: string;
  /** Its package name. */
  android: string;
  /** The key of the alert that says it is missing. */
  missing: string;
}

/** All that one redirect provider differs in. Its functions may use `inject()`, but for `finish`. */
export interface RedirectRow extends OwnRow {
  /** The setting `disappearPaymentTitleAtComponent` hides the heading. */
  hideable?: boolean;
  /** Written into the configuration, and so into every charge. */
  additions?: (situation: Situation) => PaymentConfig;
  /** The additions would spoil the shared record, so they go into a copy. */
  ownCopy?: boolean;
  /** In place of the usual contact fields. */
  guestOptions?: () => GuestInputOptions;
  /** The app to look for here, if any. Without it the method cannot be paid with. */
  walletApp?: (situation: Situation, config: PaymentConfig) => WalletApp | false | undefined;
  /** How the guest comes back; to the site when absent. */
  wayBack?: WayBackRule;
  /** The charge names a pending address too: the return address, before any universal link. */
  hasPendingUrl?: boolean;
  /** `finishByType` when absent; that knows the types of the providers that we have. */
  finish?: FinishRule;
  /** The posted answer goes when the site is left, not with the component: the next page reads it. */
  clearsAnswerOnLeaving?: boolean;
}
