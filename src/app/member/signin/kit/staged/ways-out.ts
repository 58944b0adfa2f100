/* How a sign-in page may be left without signing in. */
import type { SettingManager } from '../../../../core/context/setting-manager';
import type { NavParams } from '../../../../platform/navigation/nav-params';

export interface WaysOut {
  /** Back to where sign-in was opened. */
  canClose: boolean;
  /** On as a guest, before an account was named. */
  asGuest: boolean;
  /** On as a guest, even half-way. */
  canSkip: boolean;
}

/** Whether the brand lets anybody go on as a guest. */
export function admitsGuests(settings: SettingManager): boolean {
  const reasons = ['mandatoryLogin', 'hideContinueAsGuest'] as const;
  return reasons.every((reason) => settings.get(reason) === false);
}

/** As whoever opened the page allows, and the brand. */
export function waysOut(opener: NavParams, settings: SettingManager): WaysOut {
  return {
    canClose: !opener.get('mandatory'),
    asGuest: !!opener.get('guestLogin') && admitsGuests(settings),
    canSkip: !!Object(history.state).allowSkip,
  };
}
