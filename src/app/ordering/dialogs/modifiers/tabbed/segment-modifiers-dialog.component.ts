import { ChangeDetectionStrategy, Component, type OnDestroy } from '@angular/core';
import { choicesOf } from '../../../../engine/cart/group-choices';
import type { Item } from '../../../../model/menu/item';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { DELAYS } from '../../../../util/delays';
import { DialogFrameComponent } from '../../parts/frame/dialog-frame.component';
import { MitemSelectChipsComponent } from '../lists/mitem-select-chips.component';
import { ItemTabsComponent } from '../parts/item-tabs.component';
import { ModifierSectionComponent } from '../parts/modifier-section.component';
import { ModifiersFooterComponent } from './modifiers-footer.component';
import { TabbedModifiersBase } from './tabbed-modifiers-base';

/** The modifiers of all that was chosen in one group of a set, as chips. In view mode, of one item. */
@Component({
  selector: 'app-segment-modifiers-dialog',
  imports: [
    DialogFrameComponent,
    ItemTabsComponent,
    LocaleStringPipe,
    MitemSelectChipsComponent,
    ModifierSectionComponent,
    ModifiersFooterComponent,
  ],
  templateUrl: './segment-modifiers-dialog.component.html',
  styleUrl: './segment-modifiers-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SegmentModifiersDialogComponent extends TabbedModifiersBase implements OnDestroy {
  /** Leaves out the title and the path lines. */
  readonly hideModIgName = this.settingManager.get('menu.hideModIgName');
  viewOnlyItems: Item[] = [];
  selectedTab = 0;
  /** The position of the group that was last scrolled to. */
  currentIndex?: number;
  /** Shakes that group's header. */
  transition = false;

  private shakeTimer?: ReturnType<typeof setTimeout>;

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    clearTimeout(this.shakeTimer);
  }

  initData(): void {
    const { item } = this.input;
    if (this.orderContext.viewMode) this.viewOnlyItems = item ? [item] : [];
    else this.modifiableItems = this.startBuilder().filter((entry) => this.isInCurrentGroup(entry));
  }

  isInCurrentGroup(item: Item): boolean {
    return !!this.ig && choicesOf(this.ig).some(({ id }) => id === item.id);
  }

  confirmClicked(): void {
    if (!this.isCompleted()) return this.scrollTo();
    this.dialogService.submitAuxDialog({ orderItem: this.mdBuilder?.build() });
  }

  scrollTo(): void {
    const missing = this.firstIncomplete();
    if (!missing) return;
    this.selectedTab = missing.itemIndex;
    this.currentIndex = missing.groupIndex;
    this.transition = false;
    this.reveal(missing.itemIndex, missing.groupIndex);
    clearTimeout(this.shakeTimer);
    this.shakeTimer = setTimeout(() => (this.transition = true), DELAYS.modifierGroupShake);
  }

  /** A tab that the guest opens has nothing to point at. */
  protected openTab(index: number): void {
    this.selectedTab = index;
    this.currentIndex = undefined;
  }
}
