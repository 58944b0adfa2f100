/*
 * The free functions that forms, models and pages share: `import * as Utils`. Models and rules
 * import the single files instead, since the period tests lean on the models in turn.
 */
export {
  currentTimeString,
  getDateStringLabel,
  getTodayMillisecondsFromTimeString,
  timeStringLabel,
} from './clock-text';
export * from './forms/checks';
export * from './forms/validators';
export { getTandCUrl } from './links';
export * from './offer-validity';
export * from './phone/phone-numbers';
export * from './store-periods';
export { convertNowDateToStoreTimeZone } from './time-zone';
