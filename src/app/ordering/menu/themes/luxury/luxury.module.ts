/*
 * Binds the two component keys to this theme's own button and card. It overrides no constants, so
 * a caller that asks for a row height gets its own default.
 */
import { NgModule, type Type } from '@angular/core';
import { ThemeConstants } from '../../../../shared/theme/theme-constants';
import { LuxuryButtonComponent } from './luxury-button.component';
import { LuxuryItemCardComponent } from './luxury-item-card.component';

/** A theme whose buttons take the brand's colour. */
@NgModule()
export class LuxuryModule extends ThemeConstants {
  static readonly components = new Map<string, Type<object>>([
    ['button', LuxuryButtonComponent],
    ['item-card', LuxuryItemCardComponent],
  ]);

  getComponent(key: string): Type<object> | undefined {
    return LuxuryModule.components.get(key);
  }
}
