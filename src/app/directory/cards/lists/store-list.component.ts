import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Id } from '../../../model/id';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { StoreCardComponent } from '../store-card.component';

/** Store cards in one column. At most one of them has its details open. */
@Component({
  selector: 'app-store-list',
  imports: [IconComponent, NgTemplateOutlet, StoreCardComponent, TranslatePipe],
  templateUrl: './store-list.component.html',
  styleUrl: './store-list.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreListComponent implements OnInit {
  @Input() stores: Store[] = [];
  @Input({ required: true }) mode!: OrderMode;
  /** Names the first store as the closest, and folds the others away. Read once, at the start. */
  @Input() groupStyle = false;

  closestStore?: Store;
  otherStores: Store[] = [];
  otherStoresExpanded = false;
  selectedStoreCardId?: Id | null;

  ngOnInit(): void {
    if (this.groupStyle) [this.closestStore, ...this.otherStores] = this.stores;
  }

  storeCardClicked(store: Store): void {
    this.selectedStoreCardId = store.id;
  }

  expandOtherStores(): void {
    this.otherStoresExpanded = !this.otherStoresExpanded;
  }
}
