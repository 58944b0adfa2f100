import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ThemeItemCard } from '../theme-item-card';

/** Shows only that the theme's card was loaded. */
@Component({
  selector: 'app-item-card',
  template: '<p>item-card works!</p>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FlatItemCardComponent extends ThemeItemCard {}
