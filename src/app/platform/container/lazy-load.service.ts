import {
  createNgModule,
  inject,
  Injectable,
  InjectionToken,
  Injector,
  type Type,
} from '@angular/core';
import { LazyService, type LazyModuleName } from './lazy.service';

export type LazyModuleLoaders = Partial<Record<LazyModuleName, () => Promise<Type<unknown>>>>;

/** How to fetch each module. Provided by the root, which alone knows the features. */
export const LAZY_MODULE_LOADERS = new InjectionToken<LazyModuleLoaders>('LAZY_MODULE_LOADERS', {
  factory: () => ({}),
});

/** Loads a feature module outside the router, for the services that it registers. */
@Injectable({ providedIn: 'root' })
export class LazyLoadService {
  readonly lazyService = inject(LazyService);
  private readonly injector = inject(Injector);
  private readonly loaders = inject(LAZY_MODULE_LOADERS);

  private readonly loading = new Map<LazyModuleName, Promise<boolean>>();

  /** Calls back once the module's services are registered: at once when they already are. */
  lazyLoad(
    name: LazyModuleName,
    callback?: (loader: LazyLoadService) => void,
    onFailure?: () => void,
  ): void {
    if (LazyService.loadedModules.has(name)) return callback?.(this);
    // A failed load is forgotten, so that the next request tries again.
    const load = this.loading.get(name) ?? this.load(name).finally(() => this.loading.delete(name));
    this.loading.set(name, load);
    void load.then((found) => found && callback?.(this), onFailure);
  }

  /** The module's class; nothing for an unknown name. */
  async import(name: LazyModuleName): Promise<Type<unknown> | undefined> {
    return this.loaders[name]?.();
  }

  private async load(name: LazyModuleName): Promise<boolean> {
    const moduleClass = await this.import(name);
    if (!moduleClass) return false;
    // The router may have created it while the code was on its way.
    if (!LazyService.loadedModules.has(name)) createNgModule(moduleClass, this.injector);
    LazyService.loadedModules.set(name, moduleClass);
    return true;
  }
}
