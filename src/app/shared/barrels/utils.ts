/*
 * The free functions that forms, models and pages share: `import * as Utils`. Models and rules
 * import the single files instead, since the period tests lean on the models in turn.
 */
export {
  currentTimeString,
  getDateStringLabel,
  getTodayMillisecondsFromTimeString,
  timeStringLabel,
} from '../../util/time/clock-text';
export * from '../../util/forms/checks';
export * from '../../util/forms/validators';
export { getTandCUrl } from '../../util/page/links';
export * from '../../util/time/offer-validity';
export * from '../../util/phone/phone-numbers';
export * from '../../model/rules/time/period-hours';
export { convertNowDateToStoreTimeZone } from '../../util/time/time-zone';
