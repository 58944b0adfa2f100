/** The ways on that the panel can offer. */
export type WayOut = 'mode' | 'store' | 'time' | 'signIn' | 'retry';

/** What the no-service panel shows for one code. Texts are translation keys. */
export interface NoServiceLayout {
  /** Without one the panel has no logo either. It may name the ordering `mode`. */
  headline?: string;
  /**
   * May stand without a headline, as it does for `error` and `period`.
   */
  line?: string;
  /** A text that comes from the store, the court or the failed load. */
  detail?: 'storeName' | 'closedMessage' | 'courtMessage' | 'reload';
  /**
   * Names which timetable to show, not the hours themselves.
   */
  hours?: 'storeWeek' | 'courtWeek' | 'modePeriods' | 'meals';
  /**
   * Left out where the panel offers no way on, as for `sessionExpired` or `courtClosed`. A hint
   * would not show there either.
   */
  wayOut?: WayOut;
  /** Stands above the button, and only with it. */
  hint?: string;
}

/**
 * The Record type makes the compiler ask for a label as soon as WayOut gains a member.
 */
export const WAY_OUT_LABELS: Record<WayOut, string> = {
  mode: 'byod.components.no-service.change-dining-mode',
  store: 'byod.components.no-service.select-other-store',
  time: 'byod.components.no-service.change-time',
  signIn: 'crm.login.login-page.login',
  retry: 'byod.components.no-service.retry-button',
};

/**
 * Spread into the entries, so that the hint comes together with its button. `as const` keeps
 * 'mode' a literal; widened to string it would not fit WayOut. `modeUnavailable` names the same
 * way out by itself and has no hint.
 */
const OTHER_MODE = {
  wayOut: 'mode',
  hint: 'byod.components.no-service.please-select-other-dining-option',
} as const;

/**
 * Sets only the button and its hint, so an entry that spreads it last keeps its own headline, line
 * and hours.
 */
const OTHER_TIME = {
  wayOut: 'time',
  hint: 'byod.components.no-service.see-menu-other-period',
} as const;

/**
 * One object stands for both `closed` and `timeSlotUnavailable`, so a change here reaches both
 * codes. It leads to another store, not to another time.
 */
const CLOSED: NoServiceLayout = {
  headline: 'byod.components.no-service.closed-text',
  detail: 'closedMessage',
  wayOut: 'store',
  hint: 'byod.components.no-service.order-other-store',
};

/**
 * Shared by `openinghoursWithAdvanceOrder` and `promptTimeSelection`. Like `openinghours` it shows
 * the store's week and leads to the choice of a time, but its line asks for another time and there
 * is no hint.
 */
const CLOSED_AT_CHOSEN_TIME: NoServiceLayout = {
  headline: 'byod.components.no-service.closed-selected-time-text',
  line: 'byod.components.no-service.please-select-another-time',
  hours: 'storeWeek',
  wayOut: 'time',
};

/**
 * Here 'reload' only picks the text that is shown, and 'retry' is what the button offers.
 * `needLogin` uses the same detail with 'signIn' instead.
 */
const NOT_LOADED: NoServiceLayout = {
  headline: 'byod.components.no-service.preparing-menu',
  detail: 'reload',
  wayOut: 'retry',
};

/** By no-service code. Any other code shows nothing. */
export const NO_SERVICE_LAYOUTS: ReadonlyMap<string, NoServiceLayout> = new Map(
  Object.entries<NoServiceLayout>({
    modeNotSupported: {
      headline: 'byod.components.no-service.dining-mode-not-available',
      detail: 'storeName',
      ...OTHER_MODE,
    },
    modeSuspended: { headline: 'byod.components.no-service.dining-mode-suspended', ...OTHER_MODE },
    modeUnavailable: {
      headline: 'byod.components.no-service.mode-closed-for-period-text',
      line: 'byod.components.no-service.please-select-another-mode',
      hours: 'modePeriods',
      wayOut: 'mode',
    },
    closed: CLOSED,
    timeSlotUnavailable: CLOSED,
    openinghours: {
      headline: 'byod.components.no-service.outside-operating-hours',
      line: 'byod.components.no-service.visit-again',
      hours: 'storeWeek',
      ...OTHER_TIME,
    },
    openinghoursWithAdvanceOrder: CLOSED_AT_CHOSEN_TIME,
    promptTimeSelection: CLOSED_AT_CHOSEN_TIME,
    periodUnavailable: {
      headline: 'byod.components.no-service.period-closed-text',
      line: 'byod.components.no-service.visit-again',
      hours: 'meals',
      ...OTHER_TIME,
    },
    orderingServiceUnavailable: {
      headline: 'byod.components.no-service.ordering-service-unavailable',
      ...OTHER_TIME,
    },
    courtClosed: {
      headline: 'byod.components.no-service.court-closed-text',
      detail: 'courtMessage',
    },
    courtOpeninghours: {
      headline: 'byod.components.no-service.court-closed-for-selected-time',
      line: 'byod.components.no-service.visit-again',
      hours: 'courtWeek',
    },
    sessionExpired: {
      headline: 'byod.components.no-service.session-expired',
      line: 'byod.components.no-service.contact-our-staff',
    },
    spotClosed: {
      headline: 'byod.components.no-service.spot-expired',
      line: 'byod.components.no-service.contact-our-staff',
    },
    urlInvalid: {
      headline: 'byod.components.no-service.missing-table',
      line: 'byod.components.no-service.re-scan',
    },
    menu: NOT_LOADED,
    needLogin: {
      headline: 'byod.components.no-service.need-login',
      line: 'byod.components.no-service.need-login-message',
      detail: 'reload',
      wayOut: 'signIn',
    },
    error: { line: 'byod.components.no-service.error' },
    period: { line: 'byod.components.no-service.no-menu' },
  }),
);
