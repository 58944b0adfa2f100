/*
 * Replaces two steps of the inherited class for the native shell, the permission request and the
 * check before measuring; measuring, rounding and storing stay inherited.
 */
import { inject, Injectable } from '@angular/core';
import { ShellBridge } from '../../../core/shell/shell-bridge';
import { LocationService } from './location.service';

/** The location role inside the native shell. */
@Injectable({ providedIn: 'root' })
export class NativeLocationService extends LocationService {
  /** Fills the location role, once at start. */
  static locationServiceFactory(): LocationService {
    // Both branches call `inject`, the second in the class's field initialisers, so this must run
    // in an injection context.
    return inject(ShellBridge).isNativePlatform()
      ? inject(NativeLocationService)
      : new LocationService();
  }

  override requestPermissions(): void {
    this.shell.geolocation
      .requestPermissions({ permissions: ['location', 'coarseLocation'] })
      .catch(() => undefined);
  }

  protected override canMeasure(): boolean {
    return true;
  }
}
