import { inject, Injectable } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { DialogService } from '../../core/ui/dialog.service';
import { LazySnackBar } from '../../core/ui/lazy-snack-bar';

/** The dialog service of the directory's pages. */
@Injectable()
export class DirectoryDialogService extends DialogService {
  constructor() {
    super();
    this.setDialogController(inject(MatDialog));
    this.setSnackBar(inject(LazySnackBar));
  }
}
