/*
 * Writes a text to the clipboard and confirms it with a translated toast.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { DELAYS } from '../../util/delays';
import { writeToClipboard } from './download-app/clipboard';

@Injectable({ providedIn: 'root' })
export class Copier {
  private readonly t = inject(TranslateService);
  private readonly dialogService = inject(DialogService);

  /** Copies the text and says so. Where the browser refuses, it says nothing. */
  copy(string: string): void {
    // The second handler swallows a failed write, so no unhandled rejection is left. It does not
    // cover an error thrown while the toast is being shown.
    writeToClipboard({ string }).then(
      () => this.dialogService.showToast(this.t.instant('global.copy-successful'), DELAYS.copied),
      () => undefined,
    );
  }
}
