/*
 * Serves the playground at its parent's address and supplies LazyDialogService wherever something
 * below this route asks for DialogService.
 */
import type { Routes } from '@angular/router';
import { LazyDialogService } from '../../shared/dialogs/lazy-dialog.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { PlaygroundComponent } from './playground.component';

export default [
  {
    path: '',
    component: PlaygroundComponent,
    providers: [{ provide: DialogService, useClass: LazyDialogService }],
    data: { entry: true },
  },
] satisfies Routes;
