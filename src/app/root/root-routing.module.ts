import { ErrorHandler, inject, NgModule } from '@angular/core';
import {
  type NavigationError,
  provideRouter,
  withDisabledInitialNavigation,
  withNavigationErrorHandler,
  withRouterConfig,
} from '@angular/router';
import { RootRoutes } from './root.routes';
import { isUnserved } from './start/navigation-outcome';

/** An address that no route serves is no fault of the application: the page just stays. */
function reportFailure(failure: NavigationError): void {
  if (!isUnserved(failure)) inject(ErrorHandler).handleError(failure.error);
}

/** The router. It stands still until `FirstNavigation` starts it. */
@NgModule({
  providers: [
    provideRouter(
      RootRoutes,
      withDisabledInitialNavigation(),
      withRouterConfig({
        paramsInheritanceStrategy: 'always',
        resolveNavigationPromiseOnError: true,
      }),
      withNavigationErrorHandler(reportFailure),
    ),
  ],
})
export class RootRoutingModule {}
