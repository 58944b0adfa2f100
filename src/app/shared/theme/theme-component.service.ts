import { inject, Injectable, Injector, type ViewContainerRef } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { ThemeConstants } from './theme-constants';
import { type ThemeModuleRef, ThemeModuleResolver } from './theme-module-resolver';

type Inputs = Record<string, unknown> | null | undefined;

/** Shows a theme's variant of a component and reads its constants, without knowing its code. */
@Injectable({ providedIn: 'root' })
export class ThemeComponentService {
  readonly injector = inject(Injector);

  theme = 'standard';
  /** Whether themed components should follow a switch of theme. */
  dynamic = false;
  /** The theme that was last switched to; nothing before the first switch. */
  readonly theme$ = new BehaviorSubject<string | undefined>(undefined);

  /** By the container's anchor node, because one container may be reached through several references. */
  private readonly latestRequests = new WeakMap<Node, symbol>();

  setTheme(theme: string): void {
    if (theme === this.theme) return;
    this.theme = theme;
    this.theme$.next(theme);
  }

  /**
   * Fills the container with the theme's component of that key. Of two requests for one container
   * the later wins, whichever theme arrives first. A theme that cannot be loaded changes nothing.
   */
  async loadComponent(
    theme: string,
    key: string,
    parent: unknown,
    inputs: Inputs,
    container: ViewContainerRef,
  ): Promise<void> {
    const anchor: Node = container.element.nativeElement;
    const request = Symbol(theme);
    this.latestRequests.set(anchor, request);
    const moduleRef = await this.resolve(theme);
    if (moduleRef && this.latestRequests.get(anchor) === request) {
      this.createLoadComponent(theme, key, parent, inputs, container, moduleRef);
    }
  }

  createLoadComponent(
    theme: string,
    key: string,
    parent: unknown,
    inputs: Inputs,
    container: ViewContainerRef,
    moduleRef: ThemeModuleRef,
  ): void {
    container.clear();
    const type = moduleRef.instance.getComponent(key);
    if (!type) return;
    const { instance } = container.createComponent(type, {
      environmentInjector: moduleRef.injector,
    });
    this.initComponent(theme, key, parent, inputs, instance);
  }

  /** Assigns by property name, before the component's first check. */
  initComponent(
    _theme: string,
    _key: string,
    parent: unknown,
    inputs: Inputs,
    component: object,
  ): void {
    Object.assign(component, { parent }, inputs);
  }

  /** The current theme's constant at a dotted path, else the fallback. */
  async getThemeConstant<T>(path: string, fallback: T): Promise<T> {
    const module = this.theme ? (await this.resolve(this.theme))?.instance : undefined;
    return module instanceof ThemeConstants ? module.getConstant(path, fallback) : fallback;
  }

  private resolve(theme: string): Promise<ThemeModuleRef | void> {
    return ThemeModuleResolver.resolveModule(theme, this.injector).catch(console.warn);
  }
}
