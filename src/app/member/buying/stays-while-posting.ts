import type { CanDeactivateFn } from '@angular/router';
import type { BaseBuyingPage } from './base-buying-page';

/** For the route of a `BaseBuyingPage`: what is being bought must not lose the page that awaits it. */
export const staysWhilePosting: CanDeactivateFn<BaseBuyingPage | null> = (page) =>
  page?.canDeactivate() ?? true;
