import { inject } from '@angular/core';
import { FormControl, FormRecord } from '@angular/forms';
import type { DeliveryAddress } from '../../../../core/context/directory/directory-state';
import { SettingManager } from '../../../../core/context/setting-manager';
import type { AddressField } from '../../../../util/forms/form-definitions';
import {
  addressForm,
  type NamedField,
  partFields,
  searchFields,
  valuesOfPlace,
  valuesOfRecord,
} from '../../rules/address-fields';
import type { EntryRules } from '../../rules/entry-rules';

/** A place that the map service has found, by its name or by its position. */
export type FoundPlace = google.maps.places.PlaceResult | google.maps.GeocoderResult;

/**
 * The address that is being taken in: the searches that find it, and the parts that make it up. Make
 * one where `inject()` works.
 */
export class AddressEntry {
  private readonly settings = inject(SettingManager).get('form.addressFields', []);

  readonly searches = searchFields(this.settings);
  readonly searchForm = new FormRecord(
    Object.fromEntries(
      this.searches.map(({ name }) => [name, new FormControl('', { nonNullable: true })]),
    ),
  );
  readonly fields: readonly NamedField[];
  readonly form;
  /** A search comes first, where there is one. */
  isShown = !this.searches.length;
  /** What was wrong at the last look. These fields stay on screen while they are put right. */
  wrong: readonly NamedField[] = [];

  constructor(
    readonly rules: EntryRules,
    /** Fields of the page's own, which follow those of the brand. */
    ownFields: readonly AddressField[] = [],
    adapt: (field: AddressField) => AddressField = (field) => field,
  ) {
    this.fields = partFields([...this.settings.map(adapt), ...ownFields], rules);
    this.form = addressForm(this.fields, rules);
  }

  fillFromRecord(record: DeliveryAddress): void {
    this.fill(valuesOfRecord(record, Object.keys(this.form.controls), this.rules));
  }

  fillFromPlace(place: FoundPlace): void {
    this.fill(valuesOfPlace(place, this.fields));
  }

  clear(): void {
    this.fill({});
    this.isShown = false;
  }

  /** What is wrong with the field, once the guest has been there. */
  errorOf({ name }: NamedField): string | null {
    const { errors, touched, dirty } = this.form.controls[name];
    const [error] = Object.keys(errors ?? {});
    return error && (touched || dirty) ? this.rules.messages + error : null;
  }

  /** The postal code, where the brand lets the guest search by it. */
  get postal(): string | undefined {
    return this.searchForm.controls['postal']?.value;
  }

  /** Says what is wrong with those of the fields that are. Whether none is. */
  check(fields = this.fields): boolean {
    this.wrong = fields.filter(({ name }) => this.form.controls[name].invalid);
    for (const { name } of this.wrong) this.form.controls[name].markAsTouched();
    return !this.wrong.length;
  }

  private fill(values: Record<string, string>): void {
    this.form.reset(values);
    this.wrong = [];
    this.isShown = true;
  }
}
