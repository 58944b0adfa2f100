import { inject, Injectable } from '@angular/core';
import type { CameraPermission } from '../../../core/shell/plugin-contract';
import { ShellBridge } from '../../../core/shell/shell-bridge';
import { CameraService, type ScanResult } from './camera.service';

/** The camera role in every environment: the shell's scanners, else the browser's camera. */
@Injectable({ providedIn: 'root' })
export class NativeCameraService extends CameraService {
  private readonly shell = inject(ShellBridge);

  havePermission = false;
  /** Stands for the scan that is wanted now. */
  private wantedScan?: symbol;

  /** Asks the guest for the camera, if he has not decided yet. */
  override readonly checkPermission = async (callback?: (answer: CameraPermission) => void) => {
    const answer = this.shell.isNativePlatform()
      ? await this.shell.barcodeScanner.checkPermission({ force: true })
      : await askBrowserForCamera();
    this.havePermission ||= !!answer.granted;
    this.zone.run(() => callback?.(answer));
  };

  /** Fills the camera role. */
  static cameraServiceFactory(): NativeCameraService {
    return inject(NativeCameraService);
  }

  override isAvailable(): boolean {
    return true;
  }

  /** In the shell the scan ends with the first code, but the page stays transparent until `stopScan`. */
  override startScan(
    onResult: (result: ScanResult) => void,
    onDenied?: (error?: unknown) => void,
  ): void {
    if (!this.shell.isNativePlatform()) return super.startScan(onResult, onDenied);
    this.scanBehindPage(onResult, onDenied).catch(console.warn);
  }

  override stopScan(): void {
    if (!this.shell.isNativePlatform()) return super.stopScan();
    this.wantedScan = undefined;
    this.shell.barcodeScanner.showBackground().catch(console.warn);
    this.shell.barcodeScanner.stopScan().catch(console.warn);
  }

  /** Opens the shell's scanner screen. Outside the shell the callback is never called. */
  scan(callback: (answer: Record<string, unknown>) => void, options: object = {}): void {
    this.shell.scan
      .scan(options)
      .then((answer) => this.zone.run(() => callback(answer)), console.warn);
  }

  private async scanBehindPage(onResult: (result: ScanResult) => void, onDenied?: () => void) {
    const scanner = this.shell.barcodeScanner;
    const thisScan = (this.wantedScan = Symbol());
    if (!this.havePermission) await this.checkPermission();
    // The guest may have left the scanner page while he was being asked.
    if (this.wantedScan !== thisScan) return;
    if (!this.havePermission) return this.zone.runGuarded(() => onDenied?.());

    scanner.hideBackground().catch(console.warn);
    const answer = await scanner.startScan({ targetedFormats: ['QR_CODE'] });
    if (!answer.hasContent) return;
    scanner.stopScan().catch(console.warn);
    this.zone.runGuarded(() => onResult({ content: '', ...answer }));
  }
}

async function askBrowserForCamera(): Promise<CameraPermission> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true });
    stream.getTracks().forEach((track) => track.stop());
    return { granted: true };
  } catch {
    return { granted: false };
  }
}
