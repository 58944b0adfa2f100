import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { RouterOutlet } from '@angular/router';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { LazySnackBar } from '../../../ui/dialogs/lazy-snack-bar';

/** The parent of every dialog route. It shares its selector with the root: keep them out of one template. */
@Component({
  selector: 'app-root',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  styleUrl: '../../../shared/page/layout/outlet-host.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DialogHostComponent {
  constructor() {
    const dialogService = inject(DialogService);
    dialogService.setDialogController(inject(MatDialog));
    dialogService.setSnackBar(inject(LazySnackBar));
  }
}
