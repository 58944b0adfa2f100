import { inject } from '@angular/core';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';

/** Opens a dialog above the present one, which stays. The upper one closes once it has answered. */
export function injectOpenAbove() {
  const dialogService = inject(DialogService);
  const routingService = inject(RoutingService);
  return <Result>(route: string, input: object, onAnswer?: (result: Result) => void) =>
    dialogService.openAux<Result>(route, input, { autoClose: false }, (result) => {
      onAnswer?.(result);
      routingService.navigateCloseModal();
    });
}
