/*
 * Shows two ids for the current browser, one from the fingerprint service and one computed by
 * deviceUuid(). Both fields start out empty and are filled once, when the page starts.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { FingerprintService } from '../../platform/device/fingerprint.service';
import { deviceUuid } from './device-uuid';

/** How the libraries tell this browser from others. */
@Component({
  selector: 'app-fingerprint-page',
  template: `
    <main>
      <p>Fingerprint(&#64;fingerprintjs/fingerprintjs): {{ visitorId }}</p>
      <p>Device UUID(uuid): {{ deviceId }}</p>
    </main>
  `,
  styleUrl: '../tool-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FingerprintPageComponent implements OnInit {
  private readonly fingerprintService = inject(FingerprintService);

  visitorId = '';
  deviceId = '';

  async ngOnInit(): Promise<void> {
    // Comes first because it needs no waiting: this id is set while the other is still loading.
    this.deviceId = deviceUuid();
    this.visitorId = (await this.fingerprintService.load()) ?? '';
  }
}
