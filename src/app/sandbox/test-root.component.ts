import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { RouterOutlet } from '@angular/router';
import { DialogService } from '../ui/dialogs/dialog.service';
import { LazySnackBar } from '../ui/dialogs/lazy-snack-bar';

/** Holds the test pages. What it registers is the application's own, so guests' screens keep theirs. */
@Component({
  selector: 'app-root',
  imports: [RouterOutlet],
  template: `<router-outlet />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TestRootComponent {
  constructor() {
    console.log('Test Root Component constructor');
    const dialogService = inject(DialogService);
    dialogService.dismissPreLoader();
    dialogService.setDialogController(inject(MatDialog));
    dialogService.setSnackBar(inject(LazySnackBar));
  }
}
