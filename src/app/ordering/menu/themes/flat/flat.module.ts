/*
 * Binds the two component keys to the kiosk's button and this theme's own card. It overrides no
 * constants, so a row height asked for with a default of 180 stays 180.
 */
import { NgModule, type Type } from '@angular/core';
import { ThemeConstants } from '../../../../shared/theme/theme-constants';
import { KioskBaseButtonComponent } from '../kiosk-base/kiosk-base-button.component';
import { FlatItemCardComponent } from './flat-item-card.component';

/** A theme that shares the kiosk's button. */
@NgModule()
export class FlatModule extends ThemeConstants {
  static readonly components = new Map<string, Type<object>>([
    ['button', KioskBaseButtonComponent],
    ['item-card', FlatItemCardComponent],
  ]);

  getComponent(key: string): Type<object> | undefined {
    return FlatModule.components.get(key);
  }
}
