import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { MainContext } from '../../../core/context/main-context';
import type { ItemData, OrderItemData } from '../../../model/order/order-record';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { PointDisplayPipe } from '../../../ui/pipes/amounts/point-display.pipe';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';

/** A line of a saved pre-order, with its parts, requests and modifiers. */
@Component({
  selector: 'app-saved-line',
  imports: [IconComponent, LocaleStringPipe, PointDisplayPipe, PriceDisplayPipe],
  templateUrl: './saved-line.component.html',
  styleUrl: './saved-line.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SavedLineComponent {
  protected readonly context = inject(MainContext);

  @Input({ required: true }) line!: OrderItemData;

  /** A saved line has this flag only on its main dish. */
  protected get isModifiable(): boolean {
    return !!this.line.groups[0]?.items[0]?.modifiable;
  }

  /** Each with the units beyond those that the dish includes. */
  protected addedModifiers({ mgroups }: ItemData): { modifier: ItemData; added: number }[] {
    return (mgroups ?? [])
      .flatMap(({ items }) => items)
      .map((modifier) => ({ modifier, added: modifier.quantity - (modifier.baseQty ?? 0) }))
      .filter(({ modifier, added }) => added > 0 && modifier.marker !== 'invisible');
  }
}
