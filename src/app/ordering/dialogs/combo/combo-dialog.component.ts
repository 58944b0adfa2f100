import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  type OnInit,
  type QueryList,
  ViewChildren,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ItemPricePipe } from '../../../ui/pipes/amounts/item-price.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { MethodPipe } from '../../../util/caching/method-pipe';
import { ITEM_DIALOGS } from '../../../engine/cart/dialog-routes';
import { choicesOf, countsByWeight } from '../../../engine/cart/group-choices';
import { shallowCopy } from '../../../engine/menu/copy-records';
import type { Id } from '../../../model/id';
import { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { OrderItem } from '../../../model/order/order-item';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ItemDialogBase } from '../base/item-dialog-base';
import { ItemGroupSelectCardComponent } from '../groups/lists/item-group-select-card.component';
import { GroupRuleComponent } from '../groups/parts/group-rule.component';
import { RequestButtonComponent } from '../groups/parts/request-button.component';
import { AddRowComponent } from '../parts/add-row.component';
import { CustomiseButtonComponent } from '../parts/customise-button.component';
import { DialogFrameComponent } from '../parts/dialog-frame.component';
import { GradualSections } from '../parts/gradual-sections';
import { ItemHeadingComponent } from '../parts/item-heading.component';
import { QuantityStepperComponent } from '../parts/quantity-stepper.component';

/** A set on one scrolling page: a numbered section for each of its groups. */
@Component({
  selector: 'app-combo-dialog',
  imports: [
    AddRowComponent,
    CustomiseButtonComponent,
    DialogFrameComponent,
    GroupRuleComponent,
    IconComponent,
    ItemGroupSelectCardComponent,
    ItemHeadingComponent,
    ItemPricePipe,
    LocaleStringPipe,
    PriceDisplayPipe,
    QuantityStepperComponent,
    RequestButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './combo-dialog.component.html',
  styleUrl: './combo-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ComboDialogComponent extends ItemDialogBase implements OnInit {
  @ViewChildren('fold') private readonly foldButtons?: QueryList<ElementRef<HTMLElement>>;

  readonly hideIgName = this.settingManager.get('menu.hideIgName', false);
  /** Groups can be folded, and fold by themselves once they are full. */
  readonly collapsibleMode = this.settingManager.get('singlePageComboCollapsible', false);
  readonly defaultCollapseAllSubItemGroup = this.settingManager.get(
    'defaultCollapseAllSubItemGroup',
    false,
  );
  groupCombo = false;
  /** Whether a group is unfolded, by its position in `groups`. */
  expandState: boolean[] = [];
  /** What the header of a foldable group lists, by the group's id. */
  mapSelectedItems: Record<Id, Pick<Item, 'name'>[] | undefined> = {};
  itemUrl?: string;

  /** The groups whose choices are on the page. */
  protected readonly lists = new GradualSections<ItemGroup>((group) => choicesOf(group).length);

  get currentOi(): OrderItem | null {
    return this.orderItemBuilder.build();
  }

  protected get addKey(): string {
    if (!this.isCompleted()) return 'byod.dialogs.combo-dialog.next';
    return this.editOi ? 'byod.dialogs.combo-dialog.confirm-edit' : 'byod.dialogs.combo-dialog.add';
  }

  override ngOnInit(): void {
    this.initData();
    if (!this.orderItemBuilder) return this.closeItself();

    this.groups = this.groups.filter(
      (group) =>
        group.min > 0 || choicesOf(group).some((item) => !this.cartService.isSoldout(item)),
    );
    if (this.collapsibleMode) {
      for (const group of this.groups) this.updateSelectedItems(group);
      this.expandState = this.groups.map((group) => this.startsUnfolded(group));
    }
    const unfolded = this.groups.filter((_, position) => !this.isFolded(position));
    this.lists.start([...unfolded, ...this.groups.filter((group) => !unfolded.includes(group))]);
    this.itemUrl = this.getItemUrl();
    this.groupCombo = this.isGroupCombo();
  }

  // The dialogs above this one. They get a line that shares its entries with the builder.

  override modifierClicked(): void {
    this.trackAction('click_modifier');
    this.showModifier();
  }

  showModifierPopup(group: ItemGroup): void {
    const { store, orderContext, currentOi: orderItem } = this;
    this.trackAction('click_item_modifier');
    this.openAbove(ITEM_DIALOGS.segmentModifiers, { store, group, orderItem, orderContext });
  }

  showViewOnlyModifierPopup(group: ItemGroup, item: Item): void {
    const { orderContext } = this;
    this.openAbove(ITEM_DIALOGS.segmentModifiers, {
      store: orderContext.store,
      group,
      item,
      orderContext,
    });
  }

  /** Rewrites the message of the group's chosen item. The choice itself stays as it is. */
  showRemarkDialog(group: ItemGroup): void {
    const entry = this.entryWithMessage(group);
    if (!entry) return;
    // A line that was saved does not know the limits of its message; the menu does.
    const { messageLimit, messageMaxLength } =
      choicesOf(group).find(({ id }) => id === entry.id) ?? entry;
    const data = Object.assign(shallowCopy(entry), { messageLimit, messageMaxLength });

    this.openAbove<Item>(ITEM_DIALOGS.remark, { data }, (written) => {
      // A new record: the old one is shared with the line in the cart that is being edited.
      entry.custom = { ...entry.custom, message: written.custom?.message };
      this.orderItemBuilder.build();
      this.orderItemBuilder.orderItemBuilderChange();
    });
  }

  /** Whether an item chosen in the group carries a message. */
  @MethodPipe()
  isEditMsgCompleted(group: ItemGroup): boolean {
    return !!this.entryWithMessage(group);
  }

  showNutrition(): void {
    this.dialogService.openAux(ITEM_DIALOGS.nutrition, this.mainItem);
  }

  // Choosing and folding

  override scrollTo(position: number): void {
    this.lists.finish();
    if (this.isFolded(position)) this.expandClicked(position);
    super.scrollTo(position);
  }

  expandClicked(position: number): void {
    this.expandState[position] = !this.expandState[position];
    this.trackAction(this.expandState[position] ? 'click_expand' : 'click_collapse');
  }

  mgitemClickCustom(position: number, group: ItemGroup, item: Item): void {
    this.mgitemClick(group, item);
    this.updateSelectedItems(group);
    this.updateExpandState(position, group);
  }

  override clickedNoNeed(group: ItemGroup, position: number): void {
    super.clickedNoNeed(group, position);
    this.updateSelectedItems(group);
    this.updateExpandState(position, group);
  }

  override minusClicked(group: ItemGroup, item: Item): void {
    super.minusClicked(group, item);
    this.updateSelectedItems(group);
  }

  /** Folds a group that is full or declined. */
  updateExpandState(position: number, group: ItemGroup): void {
    if (!this.collapsibleMode || !this.isMaxCountItemInGroupReached(group)) return;
    this.expandState[position] = false;
    // The tapped row is about to be hidden, and would take the focus with it.
    this.foldButtons?.get(position)?.nativeElement.focus({ preventScroll: true });
  }

  updateSelectedItems(group: ItemGroup): void {
    if (!this.collapsibleMode) return;
    this.mapSelectedItems[group.id] = this.orderItemBuilder.noNeedConfirm[group.id]
      ? [{ name: this.t.instant('byod.components.mg-item-list.no-need') }]
      : choicesOf(group).filter((item) => this.getQuantity(group, item) > 0);
  }

  protected isFolded(position: number): boolean {
    return this.collapsibleMode && !this.expandState[position];
  }

  /** 0 for a group that counts pieces. */
  protected chosenWeight(group: ItemGroup): number {
    return countsByWeight(group)
      ? this.orderItemBuilder.getTotalWeightOfAllSelectedItemsInItemGroup(group)
      : 0;
  }

  private startsUnfolded(group: ItemGroup): boolean {
    const isSettled =
      this.isAllCompletedByCurrentGroup(group) && !!this.mapSelectedItems[group.id]?.length;
    return !isSettled && (!!this.editOi || !this.defaultCollapseAllSubItemGroup);
  }

  private entryWithMessage(group: ItemGroup): Item | undefined {
    return this.orderItemBuilder
      .getGroupById(group.id)
      ?.items.filter(Item.isItemHasCustomMessage)
      .at(-1);
  }

  private openAbove<Result>(
    route: string,
    input: object,
    onAnswer?: (result: Result) => void,
  ): void {
    this.dialogService.openAux<Result>(route, input, { autoClose: false }, (result) => {
      onAnswer?.(result);
      this.cd.markForCheck();
      this.routingService.navigateCloseModal();
    });
  }
}
