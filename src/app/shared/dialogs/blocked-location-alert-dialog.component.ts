import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { PlatformService } from '../../core/shell/platform.service';
import { QuestionComponent } from './question.component';

/** Says that the application may not know where the guest is, and leads to the settings. */
@Component({
  selector: 'app-blocked-location-alert-dialog',
  imports: [QuestionComponent, TranslatePipe],
  template: `
    <app-question
      [message]="'directory.dialogs.blocked-location-alert-dialog.message' | translate"
      [cancel]="'directory.dialogs.blocked-location-alert-dialog.skip' | translate"
      [ok]="'directory.dialogs.blocked-location-alert-dialog.enable' | translate"
      (declined)="skipClicked()"
      (confirmed)="okClicked()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BlockedLocationAlertDialogComponent {
  private readonly platformService = inject(PlatformService);
  private readonly dialogRef = inject<MatDialogRef<unknown, { action: string }>>(MatDialogRef);

  skipClicked(): void {
    this.dialogRef.close({ action: 'cancel' });
  }

  /** Only a phone app has a page of settings that we can open. */
  okClicked(): void {
    this.dialogRef.close({ action: 'ok' });
    void this.platformService.openSettingsPage();
  }
}
