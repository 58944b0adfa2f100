/*
 * Two buttons split dining in: one opens the scanner and passes the text it reads to
 * `TableLinkService`, the other just emits `orderLater` for the parent to handle. The scanner
 * opens as a dialog or as a page, and the text comes back by a different way in each case: through
 * the dialog's callback, or through a handler left with the camera service.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, inject, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PlatformService } from '../../../core/shell/platform.service';
import { CameraService } from '../../../platform/device/camera/camera.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { TableLinkService } from '../../../platform/navigation/targets/table/table-link.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { DialogService } from '../../../ui/dialogs/dialog.service';

/**
 * The same route serves both the dialog and the full page.
 */
const SCANNER = 'directory/qr-code-scanner';

/** At the table already, or later: the guest scans the table's code or prepares an order. */
@Component({
  selector: 'app-dine-in-choice',
  imports: [IconComponent, TranslatePipe],
  template: `
    <h2 class="list-title">
      {{ 'directory.components.takeaway.select-dine-in-method' | translate }}
    </h2>
    <div class="list-card">
      <button type="button" class="list-row" (click)="scanCode()">
        <app-icon source="mat" name="qr_code_scanner" size="24" />
        <b class="grow">{{ 'directory.components.takeaway.scan-qr-code' | translate }}</b>
        <app-icon class="row-end" source="mat" name="chevron_right" size="24" />
      </button>
      <button type="button" class="list-row" (click)="orderLater.emit()">
        <app-icon source="mat" name="schedule" size="24" />
        <b class="grow">{{ 'directory.components.takeaway.order-for-later' | translate }}</b>
        <app-icon class="row-end" source="mat" name="chevron_right" size="24" />
      </button>
    </div>
  `,
  styles: ':host { display: grid; gap: var(--gap); }',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DineInChoiceComponent {
  private readonly cameraService = inject(CameraService);
  private readonly dialogService = inject(DialogService);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);
  private readonly tableLinks = inject(TableLinkService);

  /**
   * Carries no value; the parent decides what preparing an order means and which mode to set.
   */
  @Output() readonly orderLater = new EventEmitter<void>();

  /** Above a dialog the scanner is one too, so that the way back leads here. */
  scanCode(): void {
    const { routingService, platformService } = this;
    // Undefined or empty text is dropped, so closing the scanner without a result leaves the guest
    // where they were.
    const follow = (text: string | undefined) => text && this.tableLinks.processQRContent(text);
    // The phone app's camera lies behind the page, where a dialog would hide it.
    const needsPage = platformService.isSDK() || platformService.isNative();
    // Both conditions must hold for the dialog. In a browser above a dialog it opens as one; in
    // the phone app, or with no dialog open, it becomes a page.
    if (routingService.isAux() && !needsPage) {
      this.dialogService.openAux<{ result?: string }>(SCANNER, {}, {}, ({ result }) =>
        follow(result),
      );
    } else {
      // Set before navigating, because a page has no closing callback and the handler must be in
      // place when the scanner starts.
      this.cameraService.sourceHandler = follow;
      routingService.navigate(SCANNER, { queryParams: { back: true } });
    }
  }
}
