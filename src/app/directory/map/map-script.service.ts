import { Injectable } from '@angular/core';

/** Loads the map service's script on use. Place search and geocoding need it without a map, too. */
@Injectable({ providedIn: 'root' })
export class MapScriptService {
  /** Answers `google.maps`, with its `places`. Rejects when the script cannot be had. */
  load(): Promise<typeof google.maps> {
    return Promise.reject(new Error('The map script is not built yet.'));
  }
}
