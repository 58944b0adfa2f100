import type { EnvironmentProviders, Provider } from '@angular/core';
import { SHELL_PROVIDERS } from '../core/shell/shell.providers';
import { ROUTING_PROVIDERS } from './container/routing.providers';
import { CameraService } from './device/camera/camera.service';
import { NativeCameraService } from './device/camera/native-camera.service';
import { LocationService } from './device/location/location.service';
import { NativeLocationService } from './device/location/native-location.service';
import { NativeNotificationService } from './device/native-notification.service';
import { NativeShareService } from './device/native-share.service';
import { NotificationService } from './device/notification.service';
import { NativePhotoService } from './device/photo/native-photo.service';
import { PhotoService } from './device/photo/photo.service';
import { ShareService } from './device/share.service';
import { DEBUG_CONSOLE_PROVIDER, ERROR_HANDLER_PROVIDER } from './errors/errors.providers';
import { TRACKING_PROVIDERS } from './tracking/tracking.providers';

/** What the root module needs of the platform: one object for each role, and the error handler. */
export const PLATFORM_PROVIDERS: (Provider | EnvironmentProviders)[] = [
  SHELL_PROVIDERS,
  ROUTING_PROVIDERS,
  { provide: CameraService, useFactory: NativeCameraService.cameraServiceFactory },
  { provide: LocationService, useFactory: NativeLocationService.locationServiceFactory },
  { provide: NotificationService, useExisting: NativeNotificationService },
  { provide: ShareService, useExisting: NativeShareService },
  { provide: PhotoService, useExisting: NativePhotoService },
  TRACKING_PROVIDERS,
  ERROR_HANDLER_PROVIDER,
  DEBUG_CONSOLE_PROVIDER,
];
