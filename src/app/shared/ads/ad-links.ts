import type { Ad, AdLink } from '../../model/store/ad';
import { localized } from '../../util/localized';

/** What an ad's link leads to, and how it opens. */
export interface AdTarget {
  /**
   * "window" for a new browser window, "app" for an address or hash target of this application,
   * "redirect" for an address that answers with the one to open, "sign-in" for that dialog.
   */
  opens: 'window' | 'app' | 'redirect' | 'sign-in';
  url: string;
}

/** Where the ad is tapped. */
export interface AdPlace {
  ios: boolean;
  android: boolean;
  isApp?: boolean;
  language?: string | null;
}

/** The banners of the member home. */
export function bannerTarget({ links }: Ad, place: AdPlace): AdTarget | undefined {
  const web = links?.default;
  return (
    phoneTarget({ links }, place) ??
    target('app', links?.app?.url) ??
    (web?.url?.includes('http') ? target('window', localUrl(web, place)) : target('app', web?.url))
  );
}

/** A banner that has no text to show. */
export function slideTarget({ links }: Ad, place: AdPlace): AdTarget | undefined {
  return (
    phoneTarget({ links }, place) ??
    target('app', links?.app?.url) ??
    webTarget(localUrl(links?.default, place))
  );
}

/** The button of an ad's page. */
export function detailTarget(ad: Ad, place: AdPlace): AdTarget | undefined {
  const { app, default: web } = ad.links ?? {};
  if (ad.isServerRedirectUrl) return target('redirect', localUrl(web, place));
  return (
    phoneTarget(ad, place) ??
    target('app', app?.url && localUrl(app, place)) ??
    webTarget(web?.url && localUrl(web, place))
  );
}

/** An ad that pops up. */
export function popupTarget({ links }: Ad, place: AdPlace): AdTarget | undefined {
  const link = (place.isApp && links?.app) || links?.default;
  const url = localUrl(link, place);
  return (
    phoneTarget({ links }, place) ?? (url === '#login' ? target('sign-in', url) : webTarget(url))
  );
}

function phoneTarget({ links }: Pick<Ad, 'links'>, { ios, android }: AdPlace) {
  return (
    target('window', ios ? links?.ios?.url : '') ??
    target('window', android ? links?.android?.url : '')
  );
}

/** Only an address of somebody else's needs a window. */
function webTarget(url = ''): AdTarget | undefined {
  return target(/^(#|\/(?!\/))/.test(url) ? 'app' : 'window', url);
}

function target(opens: AdTarget['opens'], url: string | undefined): AdTarget | undefined {
  return url ? { opens, url } : undefined;
}

function localUrl(link: AdLink | undefined, { language }: AdPlace): string {
  return localized(link, language, 'url');
}
