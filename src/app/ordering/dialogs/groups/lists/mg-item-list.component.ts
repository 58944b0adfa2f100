import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnDestroy,
  type OnInit,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { translationOf } from '../../../../ui/pipes/translation-of';
import { InventoryService } from '../../../../engine/menu/inventory.service';
import { MenuManager } from '../../../../engine/menu/menu-manager';
import type { Id } from '../../../../model/id';
import type { Item } from '../../../../model/menu/item';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ItemGroupListBase } from '../item-group-list-base';
import { ChoiceLabelComponent } from '../parts/choice-label.component';
import { NoNeedComponent } from '../parts/no-need.component';

/** A group of a set as plain rows, with titled sub-groups. */
@Component({
  selector: 'app-mg-item-list',
  imports: [
    ChoiceLabelComponent,
    IconComponent,
    LocaleStringPipe,
    NgTemplateOutlet,
    NoNeedComponent,
    TranslatePipe,
  ],
  templateUrl: './mg-item-list.component.html',
  styleUrl: './mg-item-list.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MgItemListComponent extends ItemGroupListBase implements OnInit, OnDestroy {
  readonly inventoryService = inject(InventoryService);
  readonly menuManager = inject(MenuManager);

  /** Sub-groups can be folded. */
  @Input() collapsibleMode = false;
  @Output() readonly showViewOnlyModifierPopup = new EventEmitter<Item>();

  /** Whether a sub-group is unfolded, by its name. */
  expandState: Record<string, boolean> = {};
  soldoutCacheMap: Record<Id, boolean> = {};
  preparingCacheMap: Record<Id, boolean> = {};
  private stockChanges?: Subscription;

  override ngOnInit(): void {
    super.ngOnInit();
    this.mapSubGroupItem();
    if (this.collapsibleMode) {
      const isOpen = !this.settingManager.get('itemSubGroupCollapse', true);
      this.expandState = Object.fromEntries(this.subGroupKey.map((name) => [name, isOpen]));
    }
    this.stockChanges = this.inventoryService.invChange$.subscribe(() => {
      this.soldoutCacheMap = {};
      this.preparingCacheMap = {};
      this.menuManager.clearAvailableMap();
    });
  }

  override _mgitemClick(item: Item): void {
    const isAtMax =
      this.group.repeat && this.getQuanlity(this.group, item) >= (item.max || Infinity);
    if (!this.orderContext.viewMode && !isAtMax) this.reportTap(item);
  }

  override _minusClicked(item: Item): void {
    if (this.orderContext.viewMode) return;
    item.quantity = 0;
    this.reportMinus(item);
  }

  _showViewOnlyModifierPopup(item: Item): void {
    this.showViewOnlyModifierPopup.emit(item);
  }

  expandClicked(name: string): void {
    this.expandState[name] = !this.expandState[name];
  }

  isSoldout(item: Item): boolean {
    return (this.soldoutCacheMap[this.cartService.getItemId(item)] ??=
      this.cartService.isSoldout(item));
  }

  isPreparing(item: Item): boolean {
    return (this.preparingCacheMap[this.cartService.getItemId(item)] ??=
      this.cartService.isPreparing(item));
  }

  ngOnDestroy(): void {
    this.stockChanges?.unsubscribe();
  }

  /** Menus name their own sub-groups; one that the brand has not translated shows as it is. */
  protected titleOf(name: string): string {
    return translationOf(this.t, `tags.${name}`) ?? name;
  }

  protected markOf(quantity: number): string {
    if (this.group.repeat) return quantity ? 'add_circle' : 'add_circle_outline';
    return quantity ? 'check_circle' : 'radio_button_unchecked';
  }
}
