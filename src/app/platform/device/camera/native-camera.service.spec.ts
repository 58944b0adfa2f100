/*
 * Drives the camera role against a fake phone, once as the shell and once as a browser. The fake
 * records every plugin call, so the shell tests compare the sequence of calls, while the browser
 * tests stub navigator and watch the stream.
 */
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { wait } from '../../../util/time/wait';
import { NativeCameraService } from './native-camera.service';

const CODE = { hasContent: true, content: 'table 5' };

function cameraOn(phone: FakePhone): NativeCameraService {
  TestBed.configureTestingModule({ providers: [phone.provider] });
  return TestBed.inject(NativeCameraService);
}

describe('NativeCameraService', () => {
  describe('in the shell', () => {
    const phoneThat = (granted: boolean) =>
      new FakePhone()
        .answer('barcodeScanner.checkPermission', { granted })
        .answer('barcodeScanner.startScan', CODE);
    // Drops the plugin's name: "barcodeScanner.startScan" becomes "startScan".
    const stepsOf = (phone: FakePhone) => phone.calls.map((call) => call.operation.split('.')[1]);

    it('asks once, ends each scan with its code, and shows the page again at stopScan', async () => {
      const phone = phoneThat(true);
      const camera = cameraOn(phone);
      // The promise resolves with the first result handed to the callback.
      expect(await new Promise((done) => camera.startScan(done))).toEqual(CODE);
      await new Promise((done) => camera.startScan(done));
      camera.stopScan();

      // The stopScan in here is the service's own, made as soon as a code arrives and before the
      // callback; the last one in the expected list comes from the caller's stopScan.
      const scan = ['hideBackground', 'startScan', 'stopScan'];
      expect(stepsOf(phone)).toEqual([
        'checkPermission',
        ...scan,
        ...scan,
        'showBackground',
        'stopScan',
      ]);
    });

    it('reports a refusal and leaves the page as it is', async () => {
      const phone = phoneThat(false);
      // The refusal callback resolves the promise, so a refusal that went unreported would time
      // out.
      await new Promise((denied) => cameraOn(phone).startScan(vi.fn(), denied));
      expect(stepsOf(phone)).toEqual(['checkPermission']);
    });

    it('does not start for a guest who left while he was being asked', async () => {
      const phone = phoneThat(true);
      const camera = cameraOn(phone);
      camera.startScan(vi.fn());
      // Clears the wanted scan while the permission answer is still pending, so the scan finds its
      // symbol replaced and returns.
      camera.stopScan();
      // Lets the pending answer arrive; without it the check below would pass before the scan
      // could go on.
      await wait();
      expect(stepsOf(phone)).not.toContain('hideBackground');
    });
  });

  describe('in a browser', () => {
    it('reports why the camera did not start', async () => {
      vi.stubGlobal('navigator', {
        mediaDevices: { getUserMedia: () => Promise.reject('refused') },
      });
      const camera = cameraOn(new FakePhone('web'));
      expect(await new Promise((failed) => camera.startScan(vi.fn(), failed))).toBe('refused');
    });

    it('switches off a camera that is granted after stopScan', async () => {
      const stop = vi.fn();
      const getUserMedia = async () => ({ getTracks: () => [{ stop }] });
      vi.stubGlobal('navigator', { mediaDevices: { getUserMedia } });
      const camera = cameraOn(new FakePhone('web'));
      camera.startScan(vi.fn());
      camera.stopScan();
      // At stopScan there is no stream to end yet. The run ends the tracks itself once the camera
      // is granted, after it has also loaded the decoder, hence the waiting.
      await vi.waitFor(() => expect(stop).toHaveBeenCalled());
      expect(document.querySelector('video')).toBeNull();
    });
  });
});
