import type { EnvironmentProviders, Provider } from '@angular/core';
import { DEBUG_CONSOLE_PROVIDER, ERROR_HANDLER_PROVIDER } from './errors/errors.providers';
import { SHELL_PROVIDERS } from './shell/shell.providers';
import { TRACKING_PROVIDERS } from './tracking/tracking.providers';

/** What the root module needs of the platform: one object for each role, and the error handler. */
export const PLATFORM_PROVIDERS: (Provider | EnvironmentProviders)[] = [
  SHELL_PROVIDERS,
  TRACKING_PROVIDERS,
  ERROR_HANDLER_PROVIDER,
  DEBUG_CONSOLE_PROVIDER,
];
