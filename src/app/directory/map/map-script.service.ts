import { inject, Injectable, NgZone } from '@angular/core';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MainContext } from '../../core/context/main-context';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { isoLanguage } from '../../util/localized';

/** Loads the map service's script on use. Place search and geocoding need it without a map, too. */
@Injectable({ providedIn: 'root' })
export class MapScriptService {
  private readonly context = inject(MainContext);
  private readonly configService = inject(ConfigService);
  private readonly zone = inject(NgZone);
  /** The service takes one script for each page, so a later change of language has no effect. */
  private address?: string;

  /** Answers `google.maps`, with its `places`. Rejects when the script cannot be had. */
  async load(): Promise<typeof google.maps> {
    const query = new URLSearchParams({
      libraries: 'places',
      key: this.context.gmapKey ?? '',
      language: isoLanguage(this.context.userLang || 'en'),
    });
    this.address ??= `${BUILD_SETTINGS.mapsScript}?${query}`;
    const { address } = this;
    // What the script sets up for itself must not redraw our pages.
    return this.zone.runOutsideAngular(() =>
      this.configService.loadLibrary(address, () => globalThis.google?.maps),
    );
  }
}
