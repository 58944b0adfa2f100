/*
 * Turns what the guest enters into a `StoreSearch` and emits it; the parent runs the search and
 * sets `isLoading`. Keyword, postal code, region and position exclude one another, so each way of
 * searching empties the others before it emits. The position is emitted only if the app has not
 * been refused access to it.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
  ViewChild,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { LocationService } from '../../platform/device/location/location.service';
import { BlockedLocationAlertDialogComponent } from '../../shared/dialogs/blocked-location-alert-dialog.component';
import { IconComponent } from '../../shared/pictures/icon.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { BaseComponent } from '../../ui/base.component';
import type { FormRegion, SearchConfig } from '../../util/forms/form-definitions';
import { RegionChoiceComponent } from './region/region-choice.component';
import type { StoreSearch } from './results/store-search';

/** The ways to search for a store that the brand offers. Whoever holds it does the searching. */
@Component({
  selector: 'app-search-bar',
  imports: [
    IconComponent,
    NgTemplateOutlet,
    ReactiveFormsModule,
    RegionChoiceComponent,
    TranslatePipe,
  ],
  templateUrl: './search-bar.component.html',
  styleUrl: './search-bar.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SearchBarComponent extends BaseComponent {
  private readonly locationService = inject(LocationService);

  /** A search is under way. */
  @Input() isLoading = false;
  // eslint-disable-next-line @angular-eslint/no-output-native -- no field of type "search" is inside
  @Output() readonly search = new EventEmitter<StoreSearch>();

  /**
   * Undefined while no region choice is in the view, hence the `?.` at each use.
   */
  @ViewChild(RegionChoiceComponent) private readonly regionChoice?: RegionChoiceComponent;

  readonly searchConfig: SearchConfig = this.settingManager.get('form.search', {});
  /**
   * Needs both the setting and at least one region in the form; the setting alone would offer an
   * empty choice.
   */
  readonly useRegion = !!this.searchConfig.useRegion && !!this.context.form?.regions?.length;
  readonly keywordForm = new FormGroup({ keyword: new FormControl('') });
  readonly postalForm = new FormGroup({ postalCode: new FormControl('') });

  regionChosen({ latitude: lat, longitude: lng }: FormRegion): void {
    this.keywordForm.reset();
    this.postalForm.reset();
    this.search.emit({ type: 'region', useCurrentLocation: false, lat, lng });
  }

  /** An empty keyword lists the stores without one; an empty postal code asks for nothing. */
  searchByKeyword(type: 'keyword' | 'postal'): void {
    // Emits nothing, so clearing the region does not start a search of its own.
    this.regionChoice?.onClearRegion();
    const { keyword } = this.keywordForm.value;
    const { postalCode } = this.postalForm.value;
    if (type === 'postal' && !postalCode) return;
    const other = type === 'postal' ? this.keywordForm : this.postalForm;
    other.reset();
    const text = type === 'postal' ? postalCode : keyword;
    // The text travels as `keyword` for both types, and `type` tells them apart: the postal code
    // "123" gives `{ type: 'postal', keyword: '123' }`.
    this.search.emit({ type, keyword: text, useCurrentLocation: false });
  }

  async useCurrentLocationClicked(): Promise<void> {
    this.keywordForm.reset();
    this.postalForm.reset();
    this.regionChoice?.onClearRegion();
    // The other criteria are already cleared by now, so they stay empty even when the dialog opens
    // in place of a search.
    if (await this.isLocationRefused()) {
      this.dialogService.openComponent(BlockedLocationAlertDialogComponent);
    } else {
      this.search.emit({ type: 'useCurrentLocation', useCurrentLocation: true });
    }
  }

  /** Postal codes are digits. */
  postalInputLimit(): void {
    const { postalCode } = this.postalForm.controls;
    const digits = (postalCode.value ?? '').replace(/[^0-9]/g, '');
    // Writes back only what differs: "12a3" becomes "123", while "123" is left alone. After a
    // reset the value is null, which turns into an empty text.
    if (digits !== postalCode.value) postalCode.setValue(digits);
  }

  /** A browser says so only when it is asked for the position. */
  private async isLocationRefused(): Promise<boolean> {
    if (!this.platformService.isNative() && !this.platformService.isSDK()) return false;
    // A check that fails gives null, which does not count as a refusal, so the search still goes
    // ahead.
    const permissions = await this.locationService.checkPermissions().catch(() => null);
    // Both have to be denied. With only the precise position denied and the coarse one granted,
    // the result is false and the search is emitted; the same holds while the guest has yet to be
    // asked.
    return permissions?.location === 'denied' && permissions.coarseLocation === 'denied';
  }
}
