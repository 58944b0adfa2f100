import { NgModule, type Type } from '@angular/core';
import { ThemeConstants } from '../theme-constants';
import { StandardButtonComponent } from './standard-button.component';

/** The theme at start. It has no constants and no item card of its own. */
@NgModule()
export class StandardThemeModule extends ThemeConstants {
  static readonly components = new Map<string, Type<object>>([['button', StandardButtonComponent]]);

  getComponent(key: string): Type<object> | undefined {
    return StandardThemeModule.components.get(key);
  }
}
