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

/** As whoever opened the page allows. The brand can forbid going on as a guest. */
export function waysOut(opener: NavParams, settings: SettingManager): WaysOut {
  const forbidsGuests = ['mandatoryLogin', 'hideContinueAsGuest'].some(
    (name) => settings.get(name, false) !== false,
  );
  return {
    canClose: !opener.get('mandatory'),
    asGuest: !!opener.get('guestLogin') && !forbidsGuests,
    canSkip: !!Object(history.state).allowSkip,
  };
}
