import { inject, Injectable } from '@angular/core';
import { PlatformService } from '../../../../core/shell/platform.service';
import { LayoutService } from '../../../../engine/loading/layout.service';
import type { ContainerLayoutComponent } from '../../../../shared/page/layout/container-layout.component';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import type { CategorySelectComponent } from '../../categories/tabs/category-select.component';
import { ALL_TAG } from '../../categories/tags/tag-selection';
import type { ItemGridComponent } from '../../grid/item-grid.component';
import { MenuState } from './menu-state';

/** How a page shows its menu: the layout, what covers or narrows it, and the parts that scroll. */
@Injectable()
export class MenuView {
  private readonly dialogService = inject(DialogService);
  private readonly layoutService = inject(LayoutService);
  private readonly platformService = inject(PlatformService);
  private readonly state = inject(MenuState);

  // Copied: a page that is kept alive does not follow the menu of the page above it.
  layout: LayoutService['layout'] = 'default';
  subLayout: LayoutService['subLayout'] = 'order-default';
  gridType: LayoutService['gridType'] = 'MULTI_CAT';

  /** The category overview covers the menu. */
  catMode = false;
  /** The store's information stands in place of the menu. */
  orderMode = false;
  selectedTag = [ALL_TAG];
  /** The position among the available categories that the grid shows at its top. */
  scrollIndex = 0;

  // Absent while they are not drawn
  containerLayout?: ContainerLayoutComponent;
  categorySelect?: CategorySelectComponent;
  itemGrid?: ItemGridComponent;

  /** The overview stays, whatever the address says, until the chosen category is verified. */
  private awaitsVerification = false;

  get hasTagFilter(): boolean {
    return this.selectedTag[0] !== ALL_TAG;
  }

  /** Shows the whole menu again. */
  reset(): void {
    this.selectedTag = [ALL_TAG];
    this.orderMode = false;
    this.scrollIndex = 0;
    this.awaitsVerification = false;
  }

  pickLayout(): void {
    const { layoutService } = this;
    layoutService.pickLayout();
    this.layout = layoutService.layout;
    this.subLayout = layoutService.subLayout;
    this.gridType = layoutService.gridType;
    this.followAddress();
  }

  /** The address decides about the overview; where it is silent, the layout does, on a phone. */
  followAddress(): void {
    if (this.awaitsVerification) return;
    const { catMode, catId } = this.state.readAddress();
    this.catMode =
      catMode ?? (this.layoutService.catMode && this.platformService.isMobile() && !catId);
  }

  keepOverview(): void {
    this.awaitsVerification = this.catMode;
  }

  closeOverview(): void {
    this.catMode = this.awaitsVerification = false;
  }

  /** Takes the start-up picture and the busy overlay off the page. */
  uncover(): void {
    this.dialogService.dismissPreLoader();
    this.dialogService.superloading(false);
  }
}
