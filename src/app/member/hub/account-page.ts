import type { Routes } from '@angular/router';
import { LazyDialogService } from '../../shared/dialogs/lazy-dialog.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { MEMBERSHIP_ROUTES } from './membership.routes';

/** The page at this path of the membership, by itself. Its guard reads the data of the mount. */
export function accountPage(path: string): Routes {
  const page = MEMBERSHIP_ROUTES.find((route) => route.path === path);
  const providers = [{ provide: DialogService, useClass: LazyDialogService }];
  return [{ ...page, path: '', providers }];
}
