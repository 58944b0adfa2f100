/*
 * The free functions that forms, models and pages share: `import * as Utils`. Models and rules
 * import the single files instead, since the period tests lean on the models in turn.
 */
export {
  currentTimeString,
  getDateStringLabel,
  getTodayMillisecondsFromTimeString,
  timeStringLabel,
} from './time/clock-text';
export * from './forms/checks';
export * from './forms/validators';
export { getTandCUrl } from './page/links';
export * from './time/offer-validity';
export * from './phone/phone-numbers';
export * from './time/store-periods';
export { convertNowDateToStoreTimeZone } from './time/time-zone';
