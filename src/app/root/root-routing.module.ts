import { ErrorHandler, inject, NgModule } from '@angular/core';
import {
  type NavigationError,
  provideRouter,
  withDisabledInitialNavigation,
  withNavigationErrorHandler,
  withRouterConfig,
} from '@angular/router';
import { isMissingScript } from '../ui/failure';
import { RootRoutes } from './root.routes';
import { isUnserved } from './start/navigation-outcome';

/** Neither an address that no route serves nor a lost connection is a fault of the application. */
function reportFailure(failure: NavigationError): void {
  if (isUnserved(failure) || isMissingScript(failure.error)) return;
  inject(ErrorHandler).handleError(failure.error);
}

/** The router. It stands still until `FirstNavigation` starts it. */
@NgModule({
  providers: [
    provideRouter(
      RootRoutes,
      withDisabledInitialNavigation(),
      withRouterConfig({
        // A refused Back must leave the history as it was; the default overwrites the entry before.
        canceledNavigationResolution: 'computed',
        paramsInheritanceStrategy: 'always',
        resolveNavigationPromiseOnError: true,
      }),
      withNavigationErrorHandler(reportFailure),
    ),
  ],
})
export class RootRoutingModule {}
