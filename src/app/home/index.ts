/* What the home screens offer to the brands' editions. */

/** The bottom sheet with the member's code and the way to the membership. */
export const loadQrCodeDisplay = async () =>
  (await import('./dialogs/member-code/qr-code-display.component')).QrCodeDisplayComponent;

/** The plain dialog of one news item. Its data is the record. */
export const loadNewsContent = async () =>
  (await import('./dialogs/news/news-content.component')).NewsContentComponent;

/** The brand's ways to order, each with the store that is found for it. */
export const loadHomeModePicker = async () =>
  (await import('./mode-picker/home-mode-picker.component')).HomeModePickerComponent;

/* What the landing pages know of a place, for an edition that has its own. */
export { getOpeningHoursDescription, type HoursLine } from './landing/splash/opening-hours-lines';
export { logoOf, themePicture } from './landing/splash/splash-pictures';
