/*
 * Passes on what the scanner component reads, to one of two receivers. A dialog is answered and
 * the scanner stopped; a page gives the text to the scanner together with the handler that waits
 * in the camera service. When the camera is refused, the scanner is left before the alert appears.
 */
import { ChangeDetectionStrategy, Component, inject, ViewChild } from '@angular/core';
import { CameraService } from '../../platform/device/camera/camera.service';
import { CodeScannerComponent } from '../../shared/scan/code-scanner.component';
import { BasePage } from '../../ui/base-page';

/**
 * Reads one QR code. A dialog answers with its text; a page hands it to the `sourceHandler` of the
 * camera service.
 */
@Component({
  selector: 'app-qr-code-scanner',
  imports: [CodeScannerComponent],
  template: '<app-code-scanner (scanned)="take($event)" (refused)="tellNoCamera()" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QrCodeScannerComponent extends BasePage {
  private readonly cameraService = inject(CameraService);

  /**
   * Static, so it is set before the child can send its first event.
   */
  @ViewChild(CodeScannerComponent, { static: true }) private scanner!: CodeScannerComponent;
  /** A dialog may wait for a certain kind of text. */
  private readonly submitRegex = this.navParams.get<RegExp | string>('submitRegex');

  protected take(text: string): void {
    const { submitRegex, scanner } = this;
    const handler = this.cameraService.sourceHandler;
    if (submitRegex) {
      // A text that does not match is dropped without stopping the scanner. `search` ignores
      // `lastIndex`, so even a pattern with the flag `g` judges each text afresh.
      if (text.search(submitRegex) >= 0) this.answer(text);
    } else if (this.routingService.isAux()) {
      this.answer(text);
    } else if (handler) {
      scanner.handOver(text, handler);
    }
  }

  protected tellNoCamera(): void {
    const title = this.t.instant('directory.pages.qr-code-scanner.no-camera-permission');
    const message = this.t.instant('directory.pages.qr-code-scanner.no-camera-permission-msg');
    void this.scanner.leaveWith(() => this.dialogService.showAlert(title, message));
  }

  private answer(result: string): void {
    // Comes first, so that a code still in view does not answer twice.
    this.scanner.stop();
    this.dialogService.submitAuxDialog({ result });
  }
}
