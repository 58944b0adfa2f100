import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  type OnInit,
  type QueryList,
  ViewChildren,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CartService } from '../../../engine/cart/cart.service';
import { ITEM_DIALOGS } from '../../../engine/cart/dialog-routes';
import { choicesOf, countsByWeight } from '../../../engine/cart/group-choices';
import { shallowCopy } from '../../../engine/menu/copy-records';
import type { Id } from '../../../model/id';
import { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ItemPricePipe } from '../../../ui/pipes/amounts/item-price.pipe';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { MethodPipe } from '../../../util/caching/method-pipe';
import { scrollToSection } from '../base/scroll-to-section';
import { ItemGroupSelectCardComponent } from '../groups/lists/item-group-select-card.component';
import { GroupRuleComponent } from '../groups/parts/group-rule.component';
import { RequestButtonComponent } from '../groups/parts/request-button.component';
import { ITEM_DIALOG_PROVIDERS, ItemDialogBase } from '../kit/item-dialog-base';
import { AddRowComponent } from '../parts/foot/add-row.component';
import { CustomiseButtonComponent } from '../parts/foot/customise-button.component';
import { QuantityStepperComponent } from '../parts/foot/quantity-stepper.component';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';
import { GradualSections } from '../parts/frame/gradual-sections';
import { ItemHeadingComponent } from '../parts/item/item-heading.component';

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
    NgTemplateOutlet,
    PriceDisplayPipe,
    QuantityStepperComponent,
    RequestButtonComponent,
    TranslatePipe,
  ],
  providers: ITEM_DIALOG_PROVIDERS,
  templateUrl: './combo-dialog.component.html',
  styleUrl: './combo-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ComboDialogComponent extends ItemDialogBase implements OnInit {
  private readonly cartService = inject(CartService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  @ViewChildren('fold') private readonly foldButtons?: QueryList<ElementRef<HTMLElement>>;

  readonly hideIgName = this.settingManager.get('menu.hideIgName');
  /** Groups can be folded, and fold by themselves once they are full. */
  readonly collapsibleMode = this.settingManager.get('singlePageComboCollapsible');
  private readonly startsFolded = this.settingManager.get('defaultCollapseAllSubItemGroup');
  readonly groupCombo = this.toOrder.isGroupCombo();
  readonly itemUrl = this.getItemUrl();
  /** Whether a group is unfolded, by its position in `groups`. */
  expandState: boolean[] = [];
  /** What the header of a foldable group lists, by the group's id. */
  mapSelectedItems: Record<Id, Pick<Item, 'name'>[] | undefined> = {};

  /** The groups whose choices are on the page. */
  protected readonly lists = new GradualSections<ItemGroup>((group) => choicesOf(group).length);

  protected get addKey(): string {
    if (!this.choices.isCompleted()) return 'byod.dialogs.combo-dialog.next';
    return this.state.editOi
      ? 'byod.dialogs.combo-dialog.confirm-edit'
      : 'byod.dialogs.combo-dialog.add';
  }

  override ngOnInit(): void {
    if (!this.initData()) return this.closeItself();

    const { choices } = this;
    choices.groups = choices.groups.filter(
      (group) =>
        group.min > 0 || choicesOf(group).some((item) => !this.cartService.isSoldout(item)),
    );
    if (this.collapsibleMode) {
      for (const group of choices.groups) this.updateSelectedItems(group);
      this.expandState = choices.groups.map((group) => this.startsUnfolded(group));
    }
    const unfolded = choices.groups.filter((_, position) => !this.isFolded(position));
    this.lists.start([...unfolded, ...choices.groups.filter((group) => !unfolded.includes(group))]);
  }

  /** Leads to what is still missing; when nothing is, changes the order and answers. */
  addToCartClicked(): void {
    if (this.choices.isCompleted()) return this.toOrder.addLine();
    this.trackAction('next');
    const incomplete = this.choices.checkGroupRequired();
    if (incomplete >= 0) this.scrollTo(incomplete);
    else this.showModifier();
  }

  // The dialogs above this one. They get a line that shares its entries with the builder.

  modifierClicked(): void {
    this.trackAction('click_modifier');
    this.showModifier();
  }

  showModifier(): void {
    const input = { store: this.state.store, orderItem: this.currentOi, edit: false };
    this.openAbove(ITEM_DIALOGS.modifiers, input);
  }

  showModifierPopup(group: ItemGroup): void {
    const { orderContext, currentOi: orderItem } = this;
    this.trackAction('click_item_modifier');
    const input = { store: this.state.store, group, orderItem, orderContext };
    this.openAbove(ITEM_DIALOGS.segmentModifiers, input);
  }

  showViewOnlyModifierPopup(group: ItemGroup, item: Item): void {
    const { orderContext } = this;
    const input = { store: orderContext.store, group, item, orderContext };
    this.openAbove(ITEM_DIALOGS.segmentModifiers, input);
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
      this.state.orderItemBuilder.build();
      this.state.orderItemBuilder.orderItemBuilderChange();
    });
  }

  /** Whether an item chosen in the group carries a message that can be rewritten. */
  @MethodPipe()
  isEditMsgCompleted(group: ItemGroup): boolean {
    return choicesOf(group).some(Item.isSetMessageLimit) && !!this.entryWithMessage(group);
  }

  // Choosing and folding

  /** Leads the eye and the focus to the group at this position. */
  scrollTo(position: number): void {
    this.lists.finish();
    if (this.isFolded(position)) this.expandClicked(position);
    scrollToSection(this.host, position);
  }

  expandClicked(position: number): void {
    this.expandState[position] = !this.expandState[position];
    this.trackAction(this.expandState[position] ? 'click_expand' : 'click_collapse');
  }

  mgitemClickCustom(position: number, group: ItemGroup, item: Item): void {
    this.choices.mgitemClick(group, item);
    this.updateExpandState(position, group);
  }

  clickedNoNeed(group: ItemGroup, position: number): void {
    this.choices.clickedNoNeed(group);
    this.updateExpandState(position, group);
  }

  minusClicked(group: ItemGroup, item: Item): void {
    this.choices.minusClicked(group, item);
    this.updateSelectedItems(group);
  }

  protected isFolded(position: number): boolean {
    return this.collapsibleMode && !this.expandState[position];
  }

  /** 0 for a group that counts pieces. */
  protected chosenWeight(group: ItemGroup): number {
    return countsByWeight(group)
      ? this.state.orderItemBuilder.getTotalWeightOfAllSelectedItemsInItemGroup(group)
      : 0;
  }

  /** Folds a group that is full or declined. */
  private updateExpandState(position: number, group: ItemGroup): void {
    this.updateSelectedItems(group);
    if (!this.collapsibleMode || !this.isMaxCountItemInGroupReached(group)) return;
    this.expandState[position] = false;
    // The tapped row is about to be hidden, and would take the focus with it.
    this.foldButtons?.get(position)?.nativeElement.focus({ preventScroll: true });
  }

  private updateSelectedItems(group: ItemGroup): void {
    if (!this.collapsibleMode) return;
    this.mapSelectedItems[group.id] = this.state.orderItemBuilder.noNeedConfirm[group.id]
      ? [{ name: this.t.instant('byod.components.mg-item-list.no-need') }]
      : choicesOf(group).filter((item) => this.choices.getQuantity(group, item) > 0);
  }

  /** Whether the group is full, or declined. */
  private isMaxCountItemInGroupReached(group: ItemGroup): boolean {
    const { orderItemBuilder: builder } = this.state;
    return (
      !!group.max &&
      (builder.noNeedConfirm[group.id] || builder.getItemGroupItemsQuantity(group) === group.max)
    );
  }

  private startsUnfolded(group: ItemGroup): boolean {
    const isSettled =
      this.choices.isAllCompletedByCurrentGroup(group) && !!this.mapSelectedItems[group.id]?.length;
    return !isSettled && (!!this.state.editOi || !this.startsFolded);
  }

  private entryWithMessage(group: ItemGroup): Item | undefined {
    return this.state.orderItemBuilder
      .getGroupById(group.id)
      ?.items.filter(Item.isItemHasCustomMessage)
      .at(-1);
  }
}
