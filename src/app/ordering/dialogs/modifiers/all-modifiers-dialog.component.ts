import { ChangeDetectionStrategy, Component, ElementRef, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CartService } from '../../../engine/cart/cart.service';
import type {
  ItemSelectionOpt,
  ModifiersDialogInput,
  ModifiersDialogResult,
} from '../../../engine/selection/item-dialog-input';
import { unitPoints } from '../../../model/builders/assemble-line';
import { cloneOrderItem } from '../../../model/builders/copies';
import { ModifierBuilder } from '../../../model/builders/modifier-builder';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { OrderItem } from '../../../model/order/order-item';
import type { Store } from '../../../model/store/store';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { scrollToSection } from '../base/scroll-to-section';
import { managerHolding } from '../kit/line-changes';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';
import { GradualSections } from '../parts/frame/gradual-sections';
import { changeOneUnit } from './change-one-unit';
import { MitemSelectListComponent } from './lists/mitem-select-list.component';
import { ModifierDialogBase } from './modifier-dialog-base';
import { ModifierSectionComponent } from './parts/modifier-section.component';

/** Every modifier of a line on one page: of one that is being put together, or of one in the order. */
@Component({
  selector: 'app-all-modifiers-dialog',
  imports: [
    DialogFrameComponent,
    MitemSelectListComponent,
    ModifierSectionComponent,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  templateUrl: './all-modifiers-dialog.component.html',
  styleUrl: './parts/modifier-dialog.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AllModifiersDialogComponent
  extends ModifierDialogBase<ModifiersDialogInput & { store: Store }>
  implements OnInit
{
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly cartService = inject(CartService);

  protected readonly hideModIgName = this.settingManager.get('menu.hideModIgName');
  itemSelectionOpt?: ItemSelectionOpt | null;
  /** The manager that holds the edited line, or that a new line is meant for. */
  currentOrderManager = this.cartService.orderManager;

  protected readonly sections = new GradualSections<{ item: Item; group: ItemGroup }>(
    ({ group }) => group.items.length,
  );

  override ngOnInit(): void {
    this.initData();
    this.sections.start(
      this.modifiableItems.flatMap((item) =>
        (item.mgroups ?? []).map((group) => ({ item, group })),
      ),
    );
  }

  initData(): void {
    const { cartService, input } = this;
    const { editOi, opt } = input;
    this.itemSelectionOpt = opt;
    if (editOi) this.currentOrderManager = managerHolding(cartService, editOi);
    else if (opt?.unlockItemMode && cartService.unlockCatOrderManager) {
      this.currentOrderManager = cartService.unlockCatOrderManager;
    }

    const line = editOi
      ? Object.assign(cloneOrderItem(editOi, true), { quantity: 1 })
      : input.orderItem;
    // In a food court the line may be from another store than the menu on show.
    const store =
      input.store ??
      this.currentOrderManager.findOm(line?.storeId)?.store ??
      this.orderContext.store;
    if (!store || !line) return;
    this.store = store;
    this.mdBuilder = new ModifierBuilder(store, line);
    this.modifiableItems = this.mdBuilder.findItems(line);
  }

  /** The number of a group, counted across all items. */
  findingIndex(itemIndex: number, groupIndex: number): number {
    return this.modifiableItems
      .slice(0, itemIndex)
      .reduce((sum, { mgroups }) => sum + (mgroups?.length ?? 0), groupIndex);
  }

  confirmClicked(): void {
    if (!this.isCompleted()) return this.scrollTo();
    const line = this.mdBuilder?.build();
    const result: ModifiersDialogResult = { orderItem: line && this.apply(line) };
    this.dialogService.submitAuxDialog(result);
  }

  /** Leads to the first group that lacks a choice. */
  scrollTo(): void {
    const missing = this.firstIncomplete();
    if (!missing) return;
    this.sections.finish();
    scrollToSection(this.host, this.findingIndex(missing.itemIndex, missing.groupIndex));
  }

  /** Prices the line; an edited one is changed in its order. Adding a new one is the opener's part. */
  private apply(line: OrderItem): OrderItem {
    const { edit, editOi } = this.input;
    line.points = unitPoints(OrderItem.getFlattenItems(line, true));
    if (edit && editOi) return changeOneUnit(this.currentOrderManager, editOi, line);
    this.currentOrderManager.refreshOrderItem(line);
    return line;
  }
}
