/*
 * Runs the same links through the four functions that choose an ad's target, for a banner, a
 * slide, an ad's page and a popup, to show where they agree and where they differ.
 */
import { Data } from '../../model/data';
import { Ad } from '../../model/store/ad';
import { type AdPlace, bannerTarget, detailTarget, popupTarget, slideTarget } from './ad-links';

const PHONE = { ios: { url: 'i' }, android: { url: 'a' } };
/**
 * The two addresses differ, so a result tells whether the language was taken into account.
 */
const APP = { url: '#rewards', url_zh: '/zh' };
const WEB = { url: 'https://x', url_zh: 'https://x/zh' };
const place: AdPlace = { ios: false, android: false, isApp: true, language: 'zh' };
const ios = { ...place, ios: true };

const app = (url: string) => ({ opens: 'app', url });
const opened = (url: string) => ({ opens: 'window', url });

describe('the links of an ad', () => {
  // A phone's own link wins everywhere, but an empty one, or one for a phone that is not in use,
  // is passed over. Banner and slide take the app link as it is, "#rewards", while page and popup
  // take "/zh". Only a popup turns "#login" into a sign-in, and only it ignores the app link
  // outside the app.
  it.each([
    [{ ...PHONE, app: APP, default: WEB }, ios, opened('i'), opened('i'), opened('i'), opened('i')],
    [
      { ios: {}, app: APP, default: WEB },
      ios,
      app('#rewards'),
      app('#rewards'),
      app('/zh'),
      app('/zh'),
    ],
    [
      { ...PHONE, default: WEB },
      place,
      opened(WEB.url_zh),
      opened(WEB.url_zh),
      opened(WEB.url_zh),
      opened(WEB.url_zh),
    ],
    [
      { default: { url: '#login' } },
      place,
      app('#login'),
      app('#login'),
      app('#login'),
      { opens: 'sign-in', url: '#login' },
    ],
    [
      { app: APP },
      { ...place, isApp: false },
      app('#rewards'),
      app('#rewards'),
      app('/zh'),
      undefined,
    ],
    [undefined, place, undefined, undefined, undefined, undefined],
  ])('%j, tapped at %j', (links, where, onBanner, onSlide, onPage, onPopup) => {
    const ad = Data.toData(Ad, { links });
    expect(bannerTarget(ad, where)).toEqual(onBanner);
    expect(slideTarget(ad, where)).toEqual(onSlide);
    expect(detailTarget(ad, where)).toEqual(onPage);
    expect(popupTarget(ad, where)).toEqual(onPopup);
  });

  it('asks the back end first when the address is only a redirection', () => {
    // The phone links are there to show that a redirection goes before them, even on a phone.
    const ad = Data.toData(Ad, { isServerRedirectUrl: true, links: { ...PHONE, default: WEB } });
    expect(detailTarget(ad, ios)).toEqual({ opens: 'redirect', url: WEB.url_zh });
  });
});
