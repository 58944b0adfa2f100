import { PRIMARY_OUTLET } from '@angular/router';

/** Whether a route shows its page over another one. Takes the route’s `pathFromRoot`. */
export function isInDialog(pathFromRoot: readonly { outlet: string }[]): boolean {
  return pathFromRoot.some(({ outlet }) => outlet !== PRIMARY_OUTLET);
}
