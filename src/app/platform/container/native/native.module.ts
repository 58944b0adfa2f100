/*
 * Resolves the device services from the injector while the module is constructed and files each
 * under a fixed string name, so a lookup by name and an injection lead to the same objects.
 */
import { inject, NgModule } from '@angular/core';
import { NativePlatformService } from '../../../core/shell/native-platform.service';
import { NativeCameraService } from '../../device/camera/native-camera.service';
import { LocationService } from '../../device/location/location.service';
import { NativeNotificationService } from '../../device/native-notification.service';
import { NativeShareService } from '../../device/native-share.service';
import { LazyService } from '../lazy.service';
import { NativeCommunicateAppSdkService } from './native-communicate-app-sdk.service';
import { NativeContainerService } from './native-container.service';
import { NativeRoutingService } from './native-routing.service';

/** Puts the device services into the service locator, for code that cannot inject them. */
@NgModule()
export class NativeModule {
  /**
   * Building the module creates every service listed here that does not exist yet, and runs its
   * constructor.
   */
  constructor() {
    const locator = inject(LazyService);
    locator.setService('CameraService', inject(NativeCameraService));
    locator.setService('ContainerService', inject(NativeContainerService));
    // Asked for by its base token, so the provider of that role picks the class; the other entries
    // name their native class outright.
    locator.setService('LocationService', inject(LocationService));
    locator.setService('NotificationService', inject(NativeNotificationService));
    locator.setService('PlatformService', inject(NativePlatformService));
    locator.setService('RoutingService', inject(NativeRoutingService));
    locator.setService('ShareService', inject(NativeShareService));
    locator.setService('CommunicateAppSdkService', inject(NativeCommunicateAppSdkService));
  }
}
