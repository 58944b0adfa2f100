/*
 * Binds the two component keys to the kiosk's own button and card, and overrides the row heights
 * of the kiosk's item grid.
 */
import { NgModule, type Type } from '@angular/core';
import { ThemeConstants } from '../../../../shared/theme/theme-constants';
import { KioskBaseButtonComponent } from './kiosk-base-button.component';
import { KioskBaseItemCardComponent } from './kiosk-base-item-card.component';

/** The theme of self-service kiosks, with a simpler tile. */
@NgModule()
export class KioskBaseModule extends ThemeConstants {
  static readonly components = new Map<string, Type<object>>([
    ['button', KioskBaseButtonComponent],
    ['item-card', KioskBaseItemCardComponent],
  ]);

  /**
   * A lookup of kiosk.item-grid.grid.rowHeight with a default of 180 gives 300 here, so the
   * override wins.
   */
  override constants = {
    kiosk: {
      'item-grid': {
        list: { rowHeight: 180 },
        grid: { rowHeight: 300 },
        grid3: { rowHeight: 300 },
      },
    },
  };

  getComponent(key: string): Type<object> | undefined {
    return KioskBaseModule.components.get(key);
  }
}
