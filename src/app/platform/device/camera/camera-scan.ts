import { DELAYS } from '../../../util/delays';
import { importAgain } from '../../../util/import-again';
import { wait } from '../../../util/time/wait';

const HOST_ID = 'qr-code-reader';
const ASPECT_RATIO = 1.333334;
/** The side of the square that is searched, in pixels of the screen. */
const SCAN_BOX = 250;

const STYLE_IN_HOST = 'display: block; width: 100%';
const STYLE_BEHIND_PAGE =
  'position: fixed; inset: 0; z-index: -1; width: 100%; height: 100%; object-fit: cover';

/**
 * One run of the camera in a browser. Its picture shows in the page's element "qr-code-reader",
 * or, like the native scanner's, behind a page that has none.
 */
export class CameraScan {
  private readonly video = document.createElement('video');
  private readonly canvas = document.createElement('canvas');
  private stream?: MediaStream;
  private stopped = false;

  /** Reports the code of every picture that shows one, until `stop`. Rejects when it cannot. */
  async run(onCode: (text: string) => void): Promise<void> {
    try {
      await this.startCamera();
      const { decodeQrCode } = await import('./qr-decoder').catch(
        importAgain<typeof import('./qr-decoder')>,
      );
      while (!this.stopped) {
        const picture = this.takePicture();
        const text = picture && (await decodeQrCode(picture));
        if (text && !this.stopped) onCode(text);
        await wait(DELAYS.scanFrame);
      }
    } catch (error) {
      if (!this.stopped) throw error;
    } finally {
      // Also for a camera that was granted only after `stop`.
      this.stop();
    }
  }

  stop(): void {
    this.stopped = true;
    this.stream?.getTracks().forEach((track) => track.stop());
    this.video.remove();
  }

  private async startCamera(): Promise<void> {
    this.stream = await navigator.mediaDevices.getUserMedia({
      video: { facingMode: 'environment', aspectRatio: ASPECT_RATIO },
    });
    if (this.stopped) return;
    const host = document.getElementById(HOST_ID);
    Object.assign(this.video, { srcObject: this.stream, muted: true, playsInline: true });
    this.video.style.cssText = host ? STYLE_IN_HOST : STYLE_BEHIND_PAGE;
    (host ?? document.body).append(this.video);
    await this.video.play();
  }

  /** What the middle of the picture shows, at the camera's own resolution. */
  private takePicture(): ImageData | null {
    const { videoWidth, videoHeight, clientWidth, clientHeight } = this.video;
    if (!videoWidth || !videoHeight) return null;
    const zoom = Math.max(clientWidth / videoWidth, clientHeight / videoHeight);
    const side = Math.floor(Math.min(SCAN_BOX / zoom, videoWidth, videoHeight));
    this.canvas.width = this.canvas.height = side;
    const sheet = this.canvas.getContext('2d', { willReadFrequently: true });
    sheet?.drawImage(this.video, (side - videoWidth) / 2, (side - videoHeight) / 2);
    return sheet?.getImageData(0, 0, side, side) ?? null;
  }
}
