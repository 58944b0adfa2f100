import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogFrameComponent } from '../parts/dialog-frame.component';

/** Stands where a dialog is not built yet, as a route or opened by name, and says so. */
@Component({
  selector: 'app-placeholder-dialog',
  imports: [DialogFrameComponent, TranslatePipe],
  template: `
    <app-dialog-frame [heading]="'byod.dialogs.placeholder.title' | translate" (closed)="close()">
      <p class="empty soft">{{ 'byod.dialogs.placeholder.message' | translate }}</p>
    </app-dialog-frame>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlaceholderDialogComponent {
  private readonly dialogRef = inject(MatDialogRef, { optional: true });
  private readonly routingService = inject(RoutingService);

  protected close(): void {
    if (this.dialogRef) this.dialogRef.close();
    else this.routingService.navigateCloseModal();
  }
}
