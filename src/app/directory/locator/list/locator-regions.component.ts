/*
 * Offers two linked selects, whose choices come from the member context and whose selection comes
 * from the parent as indexes. A choice is emitted with its object and its index; nothing changes
 * here until the parent passes the new index back. The getters then derive the region, and from it
 * the parts for the second select.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../core/context/member/member-context';
import type { FormRegion } from '../../../util/forms/form-definitions';
import { RegionSelectComponent } from '../../search/region/region-select.component';

export interface ChosenRegion {
  region: FormRegion;
  index: number;
}

export interface ChosenSubRegion {
  sub: FormRegion;
  index: number;
}

/** A region, and then one of its parts. The list and the first filter have them. */
@Component({
  selector: 'app-locator-regions',
  imports: [RegionSelectComponent, TranslatePipe],
  template: `
    <app-region-select
      [label]="'crm.locator.store-locator-page.region' | translate"
      [regions]="regions"
      [selected]="region"
      (chosen)="regionSelected.emit({ region: $event, index: regions.indexOf($event) })"
    />
    <app-region-select
      [label]="'crm.locator.store-locator-page.subregion' | translate"
      [regions]="subRegions"
      [selected]="subRegions[selectedSubRegionIndex ?? -1]"
      (chosen)="subRegionSelected.emit({ sub: $event, index: subRegions.indexOf($event) })"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--gap-close);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LocatorRegionsComponent {
  /**
   * The form is read anew at each check, so regions that arrive later appear without further work.
   */
  private readonly context = inject(MemberContext);

  /** Their places in the brand's list of regions, and in that of the region's parts. */
  @Input() selectedRegionIndex?: number;
  /**
   * Counts within the current region only. When the region changes, the parent has to reset it, or
   * the same number would point at a part of the new region.
   */
  @Input() selectedSubRegionIndex?: number;
  @Output() readonly regionSelected = new EventEmitter<ChosenRegion>();
  @Output() readonly subRegionSelected = new EventEmitter<ChosenSubRegion>();

  /**
   * The template finds the index of a choice with indexOf, which compares by identity: the select
   * has to emit one of these very objects, else the index is -1.
   */
  protected get regions(): FormRegion[] {
    return this.context.form?.regions ?? [];
  }

  /**
   * No index becomes -1, which no array holds, so the result is undefined. Index 0 is kept, as ??
   * replaces only null and undefined.
   */
  protected get region(): FormRegion | undefined {
    return this.regions[this.selectedRegionIndex ?? -1];
  }

  protected get subRegions(): FormRegion[] {
    return this.region?.subs ?? [];
  }
}
