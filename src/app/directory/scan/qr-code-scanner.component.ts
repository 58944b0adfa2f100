import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  inject,
  type OnDestroy,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DELAYS } from '../../core/delays';
import { BasePage } from '../../core/ui/base-page';
import { CameraService } from '../../platform/device/camera/camera.service';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';

/** Of the page's body, while the phone's camera shows behind it. The scanner itself stays visible. */
const SEE_THROUGH = { background: 'transparent', visibility: 'hidden' };

/**
 * Reads one QR code. A dialog answers with its text; a page hands it to the `sourceHandler` of the
 * camera service.
 */
@Component({
  selector: 'app-qr-code-scanner',
  imports: [ContainerLayoutComponent, NavBarComponent, TranslatePipe],
  templateUrl: './qr-code-scanner.component.html',
  styleUrl: './qr-code-scanner.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QrCodeScannerComponent extends BasePage implements AfterViewInit, OnDestroy {
  private readonly cameraService = inject(CameraService);

  /** The phone app's camera lies behind the page, which lets it through. */
  protected readonly isSeeThrough = this.platformService.isSDK() || this.platformService.isNative();
  /** A dialog may wait for a certain kind of text. */
  private readonly submitRegex = this.navParams.get<RegExp | string>('submitRegex');
  private isDone = false;

  constructor() {
    super();
    if (this.isSeeThrough) Object.assign(document.body.style, SEE_THROUGH);
  }

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    this.cameraService.startScan(
      ({ content }) => this.take(content),
      () => void this.tellNoCamera(),
    );
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    for (const name of Object.keys(SEE_THROUGH)) document.body.style.removeProperty(name);
    this.cameraService.stopScan();
    // Left without a code: the next scan is somebody else's.
    this.cameraService.sourceHandler = null;
  }

  /** The camera reports a code for as long as it sees it. */
  private take(text: string): void {
    if (this.isDone) return;
    const { cameraService, submitRegex } = this;
    const handler = cameraService.sourceHandler;
    if (submitRegex) {
      if (text.search(submitRegex) >= 0) this.answer(text);
    } else if (this.routingService.isAux()) {
      this.answer(text);
    } else if (handler) {
      this.finish();
      this.routingService.back();
      setTimeout(() => handler(text), DELAYS.scannedCode);
    }
  }

  private answer(result: string): void {
    this.finish();
    this.dialogService.submitAuxDialog({ result });
  }

  private finish(): void {
    this.isDone = true;
    this.cameraService.stopScan();
  }

  private async tellNoCamera(): Promise<void> {
    this.isDone = true;
    this.routingService.back();
    // A history step closes alerts.
    await this.routingService.historySettled();
    const title = this.t.instant('directory.pages.qr-code-scanner.no-camera-permission');
    const message = this.t.instant('directory.pages.qr-code-scanner.no-camera-permission-msg');
    this.dialogService.showAlert(title, message);
  }
}
