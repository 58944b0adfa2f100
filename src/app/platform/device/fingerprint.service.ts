import { inject, Injectable, NgZone } from '@angular/core';
import { ConfigService } from '../../core/backend/config.service';

/** An identifier of this browser, made from its properties, that goes with every order. */
@Injectable({ providedIn: 'root' })
export class FingerprintService {
  private readonly configService = inject(ConfigService);
  private readonly zone = inject(NgZone);

  private visitorId?: string;
  private loading?: Promise<void>;

  /** Nothing waits for the fingerprint: until it is known, the device id serves. */
  get fingerprint(): string {
    return this.visitorId ?? this.configService.getDeviceId();
  }

  /** Starts working it out, once. */
  load(): void {
    this.loading ??= this.zone
      .runOutsideAngular(() => this.measure())
      .catch((error: unknown) => console.warn('The browser has no fingerprint', error));
  }

  private async measure(): Promise<void> {
    const { load } = await import('@fingerprintjs/fingerprintjs');
    // Monitoring would call the library's makers.
    const agent = await load({ monitoring: false });
    this.visitorId = (await agent.get()).visitorId;
  }
}
