import { inject, Injectable, NgZone } from '@angular/core';
import type { CameraPermission } from '../../../core/shell/plugin-contract';
import { CameraScan } from './camera-scan';

export interface ScanResult {
  /** The text of the code. */
  content: string;
}

/** Scans QR codes with the browser's camera. At run time this is a `NativeCameraService`. */
@Injectable({ providedIn: 'root' })
export class CameraService {
  protected readonly zone = inject(NgZone);

  /** Set by a page before it opens a scanner page, which calls it once with the text. */
  sourceHandler?: ((text: string) => void) | null;
  /** False until the browser has listed its devices. */
  cameraAvailable = false;
  private running?: CameraScan;

  /** A browser asks when the scan starts, so here the callback is never called. */
  readonly checkPermission: (callback?: (answer: CameraPermission) => void) => Promise<void> = () =>
    Promise.resolve();

  constructor() {
    void this.detectWebcam();
  }

  isAvailable(): boolean {
    return this.cameraAvailable;
  }

  async detectWebcam(): Promise<void> {
    const devices = await navigator.mediaDevices?.enumerateDevices?.().catch(() => []);
    this.cameraAvailable = !!devices?.some(({ kind }) => kind === 'videoinput');
  }

  /** Reports a code again and again while it is in view. Callers end with `stopScan`. */
  startScan(onResult: (result: ScanResult) => void, onError?: (error?: unknown) => void): void {
    this.running?.stop();
    const scan = (this.running = new CameraScan());
    // Guarded: a fault of the caller goes to the error handler, and is no failure of the camera.
    const report = (content: string) => this.zone.runGuarded(() => onResult({ content }));
    this.zone
      .runOutsideAngular(() => scan.run(report))
      .catch((error: unknown) => this.zone.run(() => onError?.(error)));
  }

  stopScan(): void {
    this.running?.stop();
    this.running = undefined;
  }
}
