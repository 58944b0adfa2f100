import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ThemeItemCard } from '../theme-item-card';

/** This theme draws nothing for an item. */
@Component({
  selector: 'app-item-card',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LuxuryItemCardComponent extends ThemeItemCard {}
