import { ChangeDetectionStrategy, Component, inject, ViewChild } from '@angular/core';
import { CameraService } from '../../../../platform/device/camera/camera.service';
import { CodeScannerComponent } from '../../../../shared/scan/code-scanner.component';
import { BasePage } from '../../../../ui/base-page';

/** The app's QR scanner. Whoever opens it may leave a `sourceHandler` with the camera service. */
@Component({
  selector: 'app-qr-scanner-page',
  imports: [CodeScannerComponent],
  template: '<app-code-scanner (scanned)="take($event)" (refused)="tellRefusal()" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QrScannerPageComponent extends BasePage {
  readonly cameraService = inject(CameraService);

  @ViewChild(CodeScannerComponent, { static: true }) private scanner!: CodeScannerComponent;
  /** Opens a web link at once, instead of showing it. */
  readonly openUrlDirectly = isOn(this.navParams.get('openUrlDirectly'));

  /** Gives the text to the handler, or opens it as a link. False when neither takes it. */
  handleResult(text: string): boolean {
    const handler = this.cameraService.sourceHandler;
    const isLink = this.openUrlDirectly && text.startsWith('http');
    if (handler) this.scanner.handOver(text, handler);
    else if (isLink) this.scanner.handOver(text, (url) => this.routingService.openExternalUrl(url));
    return !!handler || isLink;
  }

  protected take(text: string): void {
    if (this.handleResult(text)) return;
    this.scanner.stop();
    // It comes from anywhere, so it is shown letter by letter.
    this.dialogService.showAlert('', text, null, false, false, { plainText: true });
  }

  protected tellRefusal(): void {
    const reason = this.t.instant('app.qr-scanner-page.camera-permission-denied');
    void this.scanner.leaveWith(() => this.dialogService.showAlert('', reason));
  }
}

/** From an address it comes as a text. */
function isOn(value: unknown): boolean {
  return !!value && value !== 'false';
}
