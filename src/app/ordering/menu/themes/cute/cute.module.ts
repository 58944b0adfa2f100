/*
 * Binds two component keys to this theme's own button and card, and replaces the base class's
 * constants with a row height of 500 for each of the kiosk's three item grid forms.
 */
import { NgModule, type Type } from '@angular/core';
import { ThemeConstants } from '../../../../shared/theme/theme-constants';
import { CuteButtonComponent } from './cute-button.component';
import { CuteItemCardComponent } from './cute-item-card.component';

/** A theme with green buttons and very high rows on kiosks. */
@NgModule()
export class CuteModule extends ThemeConstants {
  static readonly components = new Map<string, Type<object>>([
    ['button', CuteButtonComponent],
    ['item-card', CuteItemCardComponent],
  ]);

  override constants = {
    kiosk: {
      'item-grid': {
        list: { rowHeight: 500 },
        grid: { rowHeight: 500 },
        grid3: { rowHeight: 500 },
      },
    },
  };

  /**
   * A key other than these two gives undefined.
   */
  getComponent(key: string): Type<object> | undefined {
    return CuteModule.components.get(key);
  }
}
