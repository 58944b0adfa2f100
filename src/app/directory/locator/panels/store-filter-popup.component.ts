/*
 * Asks where to look for stores and closes with the answer as the dialog's result. A region is
 * only remembered, and the choice of its part then closes the dialog with both; the button for
 * nearby stores closes it at once. The search itself is left to whoever opened the dialog.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogNameDirective } from '../../../shared/directives/dialog-name.directive';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';
import {
  type ChosenRegion,
  type ChosenSubRegion,
  LocatorRegionsComponent,
} from '../list/locator-regions.component';

/** Where the guest wants to look for stores: in a part of a region, or nearby. */
export type StoreFilter =
  | {
      /**
       * The type tells the two answers apart, and only this one carries a region.
       */
      type: 'filter';
      region: ChosenRegion['region'];
      regionIndex: number;
      sub: ChosenSubRegion['sub'];
      subIndex: number;
    }
  | { type: 'gps' };

/** The locator's first question. The choice of a region's part answers it, and closes the dialog. */
@Component({
  selector: 'app-store-filter-popup',
  imports: [
    DialogNameDirective,
    IconComponent,
    LocatorRegionsComponent,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  template: `
    <div class="small-dialog">
      <h2 appDialogName>
        {{ 'crm.locator.store-locator-page.select-region-subregion' | translate }}
      </h2>
      <app-locator-regions
        [selectedRegionIndex]="chosen?.index"
        (regionSelected)="regionSelected($event)"
        (subRegionSelected)="subRegionSelected($event)"
      />
      <button
        type="button"
        class="button secondary wide"
        appThrottleClick
        (throttleClick)="gpsClicked()"
      >
        <app-icon source="mat" name="gps_fixed" size="20" />
        {{ 'crm.locator.store-locator-page.gps-btn' | translate }}
      </button>
    </div>
  `,
  styles: `
    .small-dialog {
      gap: var(--gap-wide);
    }

    app-locator-regions {
      grid-template-columns: 1fr;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreFilterPopupComponent {
  /**
   * Typed with StoreFilter so that close accepts nothing else as a result. A dialog dismissed
   * without a choice yields undefined.
   */
  private readonly dialogRef = inject<MatDialogRef<unknown, StoreFilter>>(MatDialogRef);

  /**
   * Also marks the selected region in the list. Another region chosen before a part simply
   * replaces it.
   */
  protected chosen?: ChosenRegion;

  regionSelected(chosen: ChosenRegion): void {
    this.chosen = chosen;
  }

  subRegionSelected({ sub, index: subIndex }: ChosenSubRegion): void {
    // A part alone is no full answer, as the result must name its region as well.
    if (!this.chosen) return;
    const { region, index: regionIndex } = this.chosen;
    // With the third region and its first part chosen, the result holds regionIndex 2 and subIndex
    // 0.
    this.dialogRef.close({ type: 'filter', region, regionIndex, sub, subIndex });
  }

  gpsClicked(): void {
    // Only states the wish; no position is asked for here.
    this.dialogRef.close({ type: 'gps' });
  }
}
