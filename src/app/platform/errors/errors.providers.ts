import {
  ErrorHandler,
  inject,
  Injector,
  provideAppInitializer,
  type Provider,
} from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { delay, filter, take } from 'rxjs';
import { PlatformService } from '../../core/shell/platform.service';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { DELAYS } from '../../util/delays';
import { CustomErrorHandler } from './custom-error-handler';
import { GlobalErrorHandler } from './global-error-handler';

/**
 * The application's one error handler: the framework asks only the root's. In the phone app and its
 * ordering browser typed errors are reported but not shown.
 */
export const ERROR_HANDLER_PROVIDER: Provider = {
  provide: ErrorHandler,
  useFactory: () => {
    const inApp = inject(ShellBridge).isNativePlatform() || PlatformService.isSDK();
    return inApp ? inject(GlobalErrorHandler) : inject(CustomErrorHandler);
  },
};

/** Starts the debug service when the first page has settled: by then the brand's `debugConfig` is there. */
export const DEBUG_CONSOLE_PROVIDER = provideAppInitializer(() => {
  const injector = inject(Injector);
  const start = async () => {
    const { DebugService } = await import('./debug.service');
    injector.get(DebugService);
  };
  inject(Router)
    .events.pipe(
      filter((event) => event instanceof NavigationEnd),
      take(1),
      delay(DELAYS.debugSetup),
    )
    // Without a connection there is nothing to look at.
    .subscribe(() => void start().catch(() => undefined));
});
