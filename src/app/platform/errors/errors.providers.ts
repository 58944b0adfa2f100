import { ErrorHandler, inject, provideAppInitializer, type Provider } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, take } from 'rxjs';
import { injectLater } from '../../core/inject-later';
import { PlatformService } from '../../core/shell/platform.service';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { CustomErrorHandler } from './custom-error-handler';
import { DebugService } from './debug.service';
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

/** Starts the debug service with the first page: by then the brand's `debugConfig` is there. */
export const DEBUG_CONSOLE_PROVIDER = provideAppInitializer(() => {
  const startDebugService = injectLater(DebugService);
  inject(Router)
    .events.pipe(
      filter((event) => event instanceof NavigationEnd),
      take(1),
    )
    .subscribe(startDebugService);
});
