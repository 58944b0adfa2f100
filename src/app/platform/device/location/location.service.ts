import { inject, Injectable, NgZone } from '@angular/core';
import type { PermissionStatus } from '@capacitor/geolocation';
import { LocalStorageService } from '../../../core/backend/storage/local-storage.service';
import { ShellBridge } from '../../../core/shell/shell-bridge';
import { DELAYS } from '../../../util/delays';

/** A measured position. */
export interface GpsPosition {
  latitude: number;
  longitude: number;
}

/** A position as maps want it. */
export interface MapPosition {
  lat: number;
  lng: number;
}

/** Not `Infinity`: options reach the shell as JSON, where that would be null. */
const ANY_AGE = 2 ** 31 - 1;

/** The position that was measured last, perhaps in an earlier visit. */
export function getLast(): GpsPosition | null {
  return LocalStorageService.getLocal<GpsPosition>('lastGps');
}

/** Where the guest is, and where maps begin when that is unknown. */
@Injectable({ providedIn: 'root' })
export class LocationService {
  protected readonly shell = inject(ShellBridge);
  private readonly zone = inject(NgZone);

  readonly HK_LOC: MapPosition = { lat: 22.3193, lng: 114.1694 };
  readonly MACAO_LOC: MapPosition = { lat: 22.1987, lng: 113.5439 };
  CURRENT_LOC = this.HK_LOC;

  /** Measures the position. The callback is called exactly once, with null after any failure. */
  getGps(callback: (position: GpsPosition | null) => void): void {
    if (!this.canMeasure()) return callback(null);
    void this.measure().then((position) => this.zone.run(() => callback(position)));
  }

  setDefaultLoc(country?: string | null): void {
    this.CURRENT_LOC = country === 'MO' ? this.MACAO_LOC : this.HK_LOC;
  }

  round(value: number, places: number): number {
    return Math.round(value * 10 ** places) / 10 ** places;
  }

  requestPermissions(): void {
    console.warn('web does not have this method');
  }

  checkPermissions(): Promise<PermissionStatus> {
    return this.shell.geolocation.checkPermissions();
  }

  protected canMeasure(): boolean {
    return !!navigator.geolocation;
  }

  private async measure(): Promise<GpsPosition | null> {
    try {
      const { coords } = await this.shell.geolocation.getCurrentPosition({
        enableHighAccuracy: this.shell.getPlatform() === 'android',
        timeout: DELAYS.gpsTimeout,
        maximumAge: ANY_AGE,
      });
      const position = {
        latitude: this.round(coords.latitude, 4),
        longitude: this.round(coords.longitude, 4),
      };
      // Devices without a fix answer zero.
      if (!position.latitude) return null;
      LocalStorageService.setLocal('lastGps', position);
      return position;
    } catch (error) {
      console.log('No position:', error);
      return null;
    }
  }
}
