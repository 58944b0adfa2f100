import { ChangeDetectionStrategy, Component, EventEmitter, inject, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { sameId } from '../../../model/id';
import { cloneDeep } from '../../../util/clone-deep';
import type { FormRegion } from '../../../util/forms/form-definitions';
import { RegionSelectComponent } from './region-select.component';

/** By character code, as the back end sorts them. */
const byName = ({ name: a = '' }: FormRegion, { name: b = '' }: FormRegion) =>
  a < b ? -1 : Number(a > b);

/** A choice of the regions that the brand serves, and of their parts. Each follows the other. */
@Component({
  selector: 'app-region-choice',
  imports: [RegionSelectComponent, TranslatePipe],
  templateUrl: './region-choice.component.html',
  styleUrl: './region-choice.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RegionChoiceComponent {
  protected readonly context = inject(MainContext);

  /** The region, or part of one, that has just been chosen. */
  @Output() readonly chosen = new EventEmitter<FormRegion>();

  readonly regions = (cloneDeep(this.context.form?.regions) ?? []).map((region) => ({
    ...region,
    subs: (region.subs ?? []).sort(byName),
  }));
  readonly allSubregions = this.regions.flatMap(({ subs }) => subs).sort(byName);
  /** Those of the chosen region; without one, all. */
  subregions = this.allSubregions;
  selectedRegion: FormRegion | null = null;
  selectedSubRegion: FormRegion | null = null;

  onSelectRegion(region: FormRegion): void {
    this.selectedRegion = region;
    this.subregions = region.subs ?? [];
    if (!isAmong(this.subregions, this.selectedSubRegion)) this.selectedSubRegion = null;
    this.chosen.emit(region);
  }

  onSelectSubRegion(part: FormRegion): void {
    this.selectedSubRegion = part;
    this.selectedRegion = this.regions.find(({ subs }) => isAmong(subs, part)) ?? null;
    this.subregions = this.selectedRegion?.subs ?? this.allSubregions;
    this.chosen.emit(part);
  }

  /** Takes both choices back, without telling. */
  onClearRegion(): void {
    this.selectedRegion = this.selectedSubRegion = null;
    this.subregions = this.allSubregions;
  }
}

function isAmong(parts: readonly FormRegion[], wanted: FormRegion | null): boolean {
  return parts.some(({ id }) => sameId(id, wanted?.id));
}
