/*
 * Wires three buttons to the native shell and prints the last scanner answer as JSON. Both scans
 * hand the camera service a callback, and the two callbacks meet in show(), which replaces the
 * shown result. The link button builds a store address from the build settings and opens it
 * through the container service.
 */
import { JsonPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  type OnDestroy,
  type OnInit,
} from '@angular/core';
import { NativeContainerService } from '../../../platform/container/native/native-container.service';
import { NativeCameraService } from '../../../platform/device/camera/native-camera.service';
import { BUILD_SETTINGS } from '../../../util/build-settings';

/** A page on which developers try the two QR scanners of the native shell. */
@Component({
  selector: 'app-scan-dialog',
  imports: [JsonPipe],
  template: `
    <p>scan-dialog works!</p>
    <pre aria-live="polite">RES: {{ result | json }}</pre>
    <button type="button" class="button quiet" (click)="testLink()">Test Link</button>
    <button type="button" class="button quiet" (click)="scan1()">Scan1 (Tessaly)</button>
    <button type="button" class="button quiet" (click)="scan2()">Scan2 (Lib)</button>
  `,
  styleUrl: './scan-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ScanDialogComponent implements OnInit, OnDestroy {
  readonly cameraService = inject(NativeCameraService);
  readonly containerService = inject(NativeContainerService);

  /** The last answer of a scanner. */
  result: object = { HELLO: 'WORLD' };
  content?: string;

  ngOnInit(): void {
    console.log('starting QR scan');
  }

  ngOnDestroy(): void {
    // Runs whichever scanner was used, and also when none was started.
    this.cameraService.stopScan();
  }

  /** Scans with the shell's own scanner screen. */
  scan1(): void {
    this.cameraService.scan((answer) => this.show(answer));
  }

  /** Scans with the barcode-scanner plugin. */
  scan2(): void {
    this.cameraService.startScan((answer) => this.show(answer));
  }

  testLink(): void {
    const { host, storeId } = BUILD_SETTINGS.scanTestLink;
    // Without a storeId the content is empty and openBrowser() does nothing. Without a host the
    // address starts with the page's own origin.
    this.content =
      storeId && `${host || location.origin}/order/store/${storeId}/mode/takeaway?back=true`;
    this.openBrowser(this.content);
  }

  openBrowser(url: string | undefined): void {
    if (url) void this.containerService.openBrowser({ url });
  }

  private show(answer: { content?: unknown }): void {
    this.result = answer;
    // Content that is not a string counts as none, while result keeps the answer whole.
    this.content = typeof answer.content === 'string' ? answer.content : undefined;
  }
}
