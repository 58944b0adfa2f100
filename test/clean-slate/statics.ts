/*
 * Writes starting values straight onto the imported classes, with no injector and no instance
 * needed. Some collections are emptied in place, so code that already holds a reference sees them
 * empty too; others are replaced by new ones, and an old reference keeps its old entries. The list
 * is kept by hand: a static that is not named here carries its value into the next test.
 */
import { JsonWorkerPool } from '../../src/app/core/backend/storage/json-worker-pool';
import { StorageService } from '../../src/app/core/backend/storage/storage.service';
import { MemberContext } from '../../src/app/core/context/member/member-context';
import { NativeStorageService } from '../../src/app/core/shell/native-storage.service';
import { ImagesPreloadService } from '../../src/app/engine/menu/images-preload.service';
import { MenuManager } from '../../src/app/engine/menu/menu-manager';
import { HomeService } from '../../src/app/platform/container/home.service';
import { LazyService } from '../../src/app/platform/container/lazy.service';
import { NativeRoutingService } from '../../src/app/platform/container/native/native-routing.service';
import { GlobalErrorHandler } from '../../src/app/platform/errors/global-error-handler';
import { RoutingService } from '../../src/app/platform/navigation/routing.service';
import { BrazeService } from '../../src/app/platform/tracking/braze.service';
import { NativeAnalyticsService } from '../../src/app/platform/tracking/native-analytics.service';
import { NativeSentryService } from '../../src/app/platform/tracking/native-sentry.service';
import { SentryService } from '../../src/app/platform/tracking/sentry.service';
import { MenuLocation } from '../../src/app/shared/dialogs/download-app/menu-location';
import { ThemeModuleResolver } from '../../src/app/shared/theme/theme-module-resolver';
import { DialogService } from '../../src/app/ui/dialogs/dialog.service';
import { CacheMapService } from '../../src/app/util/caching/cache-map.service';

/** Resets the static members that change, for they outlive the injector of a test. */
export function resetStatics(): void {
  CacheMapService.clearAllMap();
  ThemeModuleResolver.CACHE.clear();
  // Called on the prototype, so `this` is the prototype itself and no service has to be created.
  ImagesPreloadService.prototype.terminateAll();
  // Setting the length empties the same array that other holders of `workerPool` see.
  JsonWorkerPool.workerPool.length = 0;
  StorageService.prohibitWritingToStorage = NativeStorageService.prohibitWritingToStorage = false;

  // Counting starts again at 1, not 0.
  RoutingService.auxCounter = 1;
  RoutingService.auxCache.clear();
  NativeRoutingService.setClearCache(false);
  LazyService.loadedModules.clear();
  // A new object, unlike `loadedModules`, which stays the same collection.
  LazyService.loadedServices = {};

  // Overwrites just these four handlers; other statics of the class stay as they are.
  Object.assign(DialogService, {
    logoutHandler: undefined,
    missingCodeHandler: undefined,
    openLoader: undefined,
    sessionEndedAlert: undefined,
  });
  MenuLocation.menuLocationUrl = '';
  MemberContext.LoginHandler = MemberContext.sdkHandler = null;
  MemberContext.processedMemberLogin = MemberContext.processedMemberRewardPage = false;
  HomeService.displayedBindMember = false;
  MenuManager.device = undefined;

  GlobalErrorHandler.lastErrors = [];
  BrazeService.isinited = NativeAnalyticsService.isInitedFbAnalytics = false;
  SentryService.isInitedOnWeb = NativeSentryService.isInited = false;
}
