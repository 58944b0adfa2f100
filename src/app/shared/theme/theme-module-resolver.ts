import {
  createNgModule,
  EnvironmentInjector,
  type Injector,
  NgModule,
  type Type,
} from '@angular/core';
import { LazyLoadService } from '../../platform/container/lazy-load.service';
import { type ComponentRegistry, isComponentRegistry } from './component-registry';

/** A loaded theme, and the injector that its components draw from. */
export interface ThemeModuleRef {
  instance: ComponentRegistry;
  injector: EnvironmentInjector;
}

/** These extend the menu's item card, so they lie with the menu and the root hands them down. */
const MENU_THEMES = ['flat', 'luxury', 'cute', 'kiosk-base'] as const;

/** Finds the module of a theme and loads it once. */
@NgModule()
export class ThemeModuleResolver {
  /** Failed loads stay too, so that a missing theme is not fetched for every tile. */
  static readonly CACHE = new Map<string, Promise<ThemeModuleRef>>();

  /** The injector of the first request becomes the module's parent for everybody. */
  static resolveModule(theme: string, injector: Injector): Promise<ThemeModuleRef> {
    const loading = ThemeModuleResolver.CACHE.get(theme) ?? load(theme, injector);
    ThemeModuleResolver.CACHE.set(theme, loading);
    return loading;
  }

  static makeModRef(
    theme: string,
    moduleClass: Type<unknown> | undefined,
    injector: Injector,
  ): ThemeModuleRef {
    const made = moduleClass && createNgModule(moduleClass, injector);
    if (!isComponentRegistry(made?.instance)) throw noModule(theme);
    return { instance: made.instance, injector: made.injector };
  }
}

async function load(theme: string, injector: Injector): Promise<ThemeModuleRef> {
  if (theme === 'standard') {
    const { StandardThemeModule } = await import('./standard/standard-theme.module');
    return ThemeModuleResolver.makeModRef(theme, StandardThemeModule, injector);
  }
  const menuTheme = MENU_THEMES.find((name) => name === theme);
  const moduleClass = await injector.get(LazyLoadService).import(menuTheme ?? 'byod');
  if (menuTheme) return ThemeModuleResolver.makeModRef(theme, moduleClass, injector);

  // The ordering module answers through its class: a second instance would register its services again.
  if (!isComponentRegistry(moduleClass)) throw noModule(theme);
  return { instance: moduleClass, injector: injector.get(EnvironmentInjector) };
}

function noModule(theme: string): Error {
  return new Error(`No module for the theme "${theme}"`);
}
