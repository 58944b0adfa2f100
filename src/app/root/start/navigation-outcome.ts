import {
  type Event,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
} from '@angular/router';

/** The router's error code for an address that no route matches. */
const NO_MATCH = 4002;

export function isUnserved({ error }: NavigationError): boolean {
  return error?.code === NO_MATCH;
}

/** Whether the router has nothing more to do after this event. */
export function bringsRest(event: Event): boolean {
  if (event instanceof NavigationCancel) {
    const { Redirect, SupersededByNewNavigation } = NavigationCancellationCode;
    return event.code !== Redirect && event.code !== SupersededByNewNavigation;
  }
  return [NavigationEnd, NavigationError, NavigationSkipped].some((kind) => event instanceof kind);
}
