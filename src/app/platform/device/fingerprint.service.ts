import { inject, Injectable, NgZone } from '@angular/core';
import { ConfigService } from '../../core/backend/profile/config.service';

/** An identifier of this browser, made from its properties, that goes with every order. */
@Injectable({ providedIn: 'root' })
export class FingerprintService {
  private readonly configService = inject(ConfigService);
  private readonly zone = inject(NgZone);

  private visitorId?: string;
  private loading?: Promise<string | undefined>;

  /** Nothing waits for the fingerprint: until it is known, the device id serves. */
  get fingerprint(): string {
    return this.visitorId ?? this.configService.getDeviceId();
  }

  /** Works it out, once. A browser that keeps it to itself answers with nothing. */
  load(): Promise<string | undefined> {
    return (this.loading ??= this.zone
      .runOutsideAngular(() => this.measure())
      .catch((error: unknown) => void console.warn('The browser has no fingerprint', error)));
  }

  private async measure(): Promise<string> {
    const { load } = await import('@fingerprintjs/fingerprintjs');
    // Monitoring would call the library's makers.
    const agent = await load({ monitoring: false });
    return (this.visitorId = (await agent.get()).visitorId);
  }
}
