import { Injectable, type Type } from '@angular/core';
import type { MemberContext } from '../../core/context/member/member-context';
import type { OrderContext } from '../../core/context/order/order-context';
import type { NativePlatformService } from '../../core/shell/native-platform.service';
import type { FavoriteItemService } from '../../engine/loading/favorite-item.service';
import type { OrderContextManager } from '../../engine/loading/order-context-manager';
import type { Court } from '../../model/store/court';
import type { AgreementService } from '../../shared/agreements/agreement.service';
import type { DialogService } from '../../ui/dialogs/dialog.service';
import type { NativeCameraService } from '../device/camera/native-camera.service';
import type { LocationService } from '../device/location/location.service';
import type { NativeNotificationService } from '../device/native-notification.service';
import type { NativeShareService } from '../device/native-share.service';
import type { NativeCommunicateAppSdkService } from './native/native-communicate-app-sdk.service';
import type { NativeContainerService } from './native/native-container.service';
import type { NativeRoutingService } from './native/native-routing.service';

type MenuThemeName = 'flat' | 'luxury' | 'cute' | 'kiosk-base';

/** The features that the member area shows. */
type MemberFeatureName =
  | 'directoryLanding'
  | 'estamps'
  | 'help'
  | 'inbox'
  | 'ewallet'
  | 'locator'
  | 'memberHelpPage'
  | 'memberHome'
  | 'membership'
  | 'news'
  | 'newsPage'
  | 'ordering'
  | 'payment'
  | 'promotions'
  | 'reward'
  | 'stamp'
  | 'settings'
  | 'storeList'
  | 'welcome';

/** The editions of the member area. */
type MemberEditionName = 'quilo-sg-crm' | 'dantoro-crm' | 'lunmere' | 'olvane';

export type LazyModuleName =
  | MemberEditionName
  | 'byod'
  | 'directory'
  | 'crm'
  | 'native'
  | 'dialog'
  | 'homeDialogs'
  | MemberFeatureName
  | MenuThemeName;

/** What the ground floor needs of the store directory. */
export interface DirectoryRole {
  getStoreClass(): { isOpeningHours(place: Court, time: number): boolean };
}

/** Every role of the service locator, and who plays it. */
export interface ServiceRoles {
  // Registered at start, by the native module
  CameraService: NativeCameraService;
  ContainerService: NativeContainerService;
  LocationService: LocationService;
  NotificationService: NativeNotificationService;
  PlatformService: NativePlatformService;
  RoutingService: NativeRoutingService;
  ShareService: NativeShareService;
  CommunicateAppSdkService: NativeCommunicateAppSdkService;
  // By the module "directory"
  DirectoryService: DirectoryRole;
  // By the module "byod"
  OrderContextManager: OrderContextManager;
  OrderContext: OrderContext;
  MemberContext: MemberContext;
  AgreementService: AgreementService;
  DialogService: DialogService;
  FavoriteItemService: FavoriteItemService;
}

/** The service locator: reaches the services of lazily loaded modules without importing them. */
@Injectable({ providedIn: 'root' })
export class LazyService {
  /** The modules that `LazyLoadService` need not create again. */
  static readonly loadedModules = new Map<LazyModuleName, Type<unknown>>();
  static loadedServices: Partial<ServiceRoles> = {};

  setService<Role extends keyof ServiceRoles>(role: Role, service: ServiceRoles[Role]): void {
    LazyService.loadedServices[role] = service;
  }

  /** Nothing until the module that registers the role has been created. */
  getService<Role extends keyof ServiceRoles>(role: Role): ServiceRoles[Role] | undefined {
    return LazyService.loadedServices[role];
  }
}
