import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ThemeItemCard } from '../theme-item-card';

/** Shows only that the theme's card was loaded. */
@Component({
  selector: 'app-item-card',
  template: '<p>item-card works!</p>',
  // Gives it another component id than the flat theme's card.
  host: { 'data-theme': 'cute' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CuteItemCardComponent extends ThemeItemCard {}
