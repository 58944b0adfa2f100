import type { Provider } from '@angular/core';
import { AnalyticsService } from './analytics.service';
import { BrazeService } from './braze.service';
import { NativeAnalyticsService } from './native-analytics.service';
import { NativeBrazeService } from './native-braze.service';
import { NativeSentryService } from './native-sentry.service';
import { SentryService } from './sentry.service';

/** Each tracking role is served by its device class, in browsers too. */
export const TRACKING_PROVIDERS: Provider[] = [
  { provide: AnalyticsService, useExisting: NativeAnalyticsService },
  { provide: BrazeService, useExisting: NativeBrazeService },
  { provide: SentryService, useExisting: NativeSentryService },
];
