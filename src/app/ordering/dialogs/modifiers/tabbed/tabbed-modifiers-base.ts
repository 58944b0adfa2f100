import {
  ChangeDetectorRef,
  Directive,
  type ElementRef,
  inject,
  type OnInit,
  type QueryList,
  ViewChild,
  ViewChildren,
} from '@angular/core';
import type { OrderContext } from '../../../../core/context/order/order-context';
import { shallowCopy } from '../../../../engine/menu/copy-records';
import { ModifierBuilder } from '../../../../model/builders/modifier-builder';
import type { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import type { OrderItem } from '../../../../model/order/order-item';
import type { Store } from '../../../../model/store/store';
import { scrollToSection } from '../../base/scroll-to-section';
import { ModifierDialogBase } from '../modifier-dialog-base';
import { ItemTabsComponent } from '../parts/item-tabs.component';

/** What the dialog of a set hands over to have the modifiers of one of its groups chosen. */
export interface GroupModifiersInput {
  store: Store;
  orderContext: OrderContext;
  group: ItemGroup;
  /** Shares its entries with the set's builder, which so sees what is confirmed here. */
  orderItem: OrderItem;
  item: Item;
}

/** The dialogs that show the entries of one group of a set, a tab for each. */
@Directive()
export abstract class TabbedModifiersBase
  extends ModifierDialogBase<GroupModifiersInput>
  implements OnInit
{
  private readonly cd = inject(ChangeDetectorRef);

  /** The group of the set. */
  readonly ig = this.input.group;
  override store = this.input.store;

  @ViewChild(ItemTabsComponent) private tabs?: ItemTabsComponent;
  @ViewChildren('panel') private panels?: QueryList<ElementRef<HTMLElement>>;

  override ngOnInit(): void {
    this.orderContext = this.input.orderContext ?? this.orderContext;
    this.initData();
  }

  abstract initData(): void;

  /** Leads to the first group that lacks a choice, in whichever tab. */
  abstract scrollTo(): void;

  /** Answers with an empty record; the opener closes the dialog. */
  closeDialog(): void {
    this.dialogService.submitAuxDialog();
  }

  /** Makes the builder for the group's part of the line, and answers the entries with modifiers. */
  protected startBuilder(): Item[] {
    const { store, ig } = this;
    const { orderItem } = this.input;
    if (!store || !orderItem) return [];
    // The entries stay shared, but the set keeps its other groups.
    const line = shallowCopy(orderItem);
    line.groups = orderItem.groups.filter(({ id }) => id === ig?.id);
    this.mdBuilder = new ModifierBuilder(store, line);
    return this.mdBuilder.findItems(line);
  }

  /** Scrolls within a tab that was opened just now. */
  protected reveal(itemIndex: number, groupIndex: number): void {
    this.cd.detectChanges();
    this.tabs?.reveal();
    const panel = this.panels?.get(itemIndex);
    if (panel) scrollToSection(panel.nativeElement, groupIndex);
  }
}
