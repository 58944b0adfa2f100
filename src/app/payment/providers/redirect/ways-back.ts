/** How a provider leads the guest back into an app, where the page runs in one. */
import {
  throughAppScheme,
  throughUniversalLink,
  type WayBack,
} from '../../framework/methods/payment-addresses';
import type { Situation } from '../../framework/methods/situation';

export interface AppLinks {
  situation: Situation;
  /** "ios", "android" or "web", as the shell says. */
  platform: string;
  origin: string;
  /** What stands for the origin in the links of the brand's app. Only inside the shell. */
  scheme?: string;
  /** Only inside a host app that has handed one over. */
  universalLink?: string;
  /** Whether the shell could tell if the wallet app is there. */
  isAppKnown: boolean;
}

/** Answers what changes. With `universalUrl` the back end makes the way back itself. */
export type WayBackRule = (
  web: WayBack,
  links: AppLinks,
) => Partial<WayBack> & { universalUrl?: string };

/** Into our own phone app. */
export const byAppScheme: WayBackRule = (web, { scheme, origin, situation }) =>
  scheme && !situation.inHostApp ? throughAppScheme(web, origin, scheme) : {};

/** Into the host app, by an address that the back end completes. */
export const byUniversalUrl: WayBackRule = (_web, { universalLink, isAppKnown }) =>
  universalLink && isAppKnown ? verifyLink(universalLink) : {};

/** The same whatever is known of the wallet app; without a link, by the scheme in any app. */
export const byUniversalUrlOrScheme: WayBackRule = (web, { universalLink, scheme, origin }) => {
  if (universalLink) return verifyLink(universalLink);
  return scheme ? throughAppScheme(web, origin, scheme) : {};
};

/** On iOS, both addresses lead through the host app's link. */
export const byUniversalLink: WayBackRule = (web, { universalLink, isAppKnown, platform }) => {
  if (!universalLink || !isAppKnown || platform !== 'ios') return {};
  return {
    returnUrl: throughUniversalLink(universalLink, web.returnUrl),
    cancelUrl: throughUniversalLink(universalLink, web.cancelUrl),
  };
};

function verifyLink(universalLink: string) {
  return { universalUrl: throughUniversalLink(universalLink, '@verifyUrl') };
}
