import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  type OnDestroy,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PlatformService } from '../../core/shell/platform.service';
import { CameraService } from '../../platform/device/camera/camera.service';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { isMissingScript } from '../../ui/failure';
import { DELAYS } from '../../util/delays';
import { ContainerLayoutComponent } from '../page/layout/container-layout.component';
import { NavBarComponent } from '../page/nav-bar/nav-bar.component';
import { SubBarComponent } from '../page/sub-bar/sub-bar.component';

/** Of the page's body, while the phone's camera shows behind it. The scanner itself stays visible. */
const SEE_THROUGH = { background: 'transparent', visibility: 'hidden' };

/** What every scanner page shows: the camera's picture, and the square that is searched for a code. */
@Component({
  selector: 'app-code-scanner',
  imports: [ContainerLayoutComponent, NavBarComponent, SubBarComponent, TranslatePipe],
  templateUrl: './code-scanner.component.html',
  styleUrl: './code-scanner.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CodeScannerComponent implements AfterViewInit, OnDestroy {
  private readonly cameraService = inject(CameraService);
  private readonly routingService = inject(RoutingService);
  private readonly platformService = inject(PlatformService);
  private readonly dialogService = inject(DialogService);

  /** A text, again and again for as long as the camera sees its code, until `stop`. */
  @Output() readonly scanned = new EventEmitter<string>();
  /** There is no camera, or the guest does not allow it. */
  @Output() readonly refused = new EventEmitter<void>();

  /** The phone app's camera lies behind the page, which lets it through. */
  protected readonly isSeeThrough = this.platformService.isSDK() || this.platformService.isNative();
  /** A desktop's dialog has no room for the bar with the whole menu. */
  protected readonly isInBox = this.platformService.isDesktop() && this.routingService.isAux();
  private isDone = false;

  constructor() {
    if (this.isSeeThrough) Object.assign(document.body.style, SEE_THROUGH);
  }

  ngAfterViewInit(): void {
    this.cameraService.startScan(
      ({ content }) => !this.isDone && this.scanned.emit(content),
      (error) => this.fail(error),
    );
  }

  ngOnDestroy(): void {
    for (const name of Object.keys(SEE_THROUGH)) document.body.style.removeProperty(name);
    this.stop();
    // Left without a code: the next scan is somebody else's.
    this.cameraService.sourceHandler = null;
  }

  /** Takes no further code. */
  stop(): void {
    this.isDone = true;
    this.cameraService.stopScan();
  }

  private fail(error: unknown): void {
    if (isMissingScript(error)) void this.dialogService.tellMissingCode(error);
    else this.refused.emit();
  }

  /** Leaves the page, and gives the text to whoever waits for it there. */
  handOver(text: string, receive: (text: string) => void): void {
    this.stop();
    this.routingService.leave();
    setTimeout(() => receive(text), DELAYS.scannedCode);
  }

  /** Leaves the page, and then says why. */
  async leaveWith(showReason: () => void): Promise<void> {
    this.isDone = true;
    this.routingService.leave();
    // A history step closes alerts.
    await this.routingService.historySettled();
    showReason();
  }
}
