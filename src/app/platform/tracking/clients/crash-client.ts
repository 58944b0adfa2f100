import { InjectionToken } from '@angular/core';

export type CrashClient = typeof import('./sentry-client');

/** What is read of an event: to tell noise, and to keep sessions out. */
export interface CrashEvent {
  exception?: { values?: { value?: string }[] };
  title?: string;
  message?: string;
  request?: unknown;
  tags?: unknown;
  extra?: unknown;
  breadcrumbs?: unknown;
}

export interface CrashMember {
  id?: string | number | null;
  name?: string | null;
  email?: string | null;
}

/** Fetches the client. Brands without crash reporting never download it. */
export const LOAD_CRASH_CLIENT = new InjectionToken<() => Promise<CrashClient>>(
  'LOAD_CRASH_CLIENT',
  {
    factory: () => () => import('./sentry-client'),
  },
);

declare global {
  interface Window {
    Sentry?: CrashClient;
  }
}
