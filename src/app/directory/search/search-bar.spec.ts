/*
 * Drives the search bar through its rendered inputs and lists, and checks which searches it emits.
 * A bar comes from open(), which gathers what is emitted in heard and hands out helpers that type,
 * choose and read the lists back. The helpers settle the app before they return, so a test awaits
 * one step before it takes the next. The last test answers the permission check of a phone and
 * watches for a dialog instead.
 */
import { TestBed } from '@angular/core/testing';
import type { PermissionState } from '@capacitor/core';
import { FakePhone } from '@test/fakes/fake-phone';
import { settle, setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { BlockedLocationAlertDialogComponent } from '../../shared/dialogs/blocked-location-alert-dialog.component';
import { DialogService } from '../../ui/dialogs/dialog.service';
import type { FormRegion } from '../../util/forms/form-definitions';
import type { StoreSearch } from './results/store-search';
import { SearchBarComponent } from './search-bar.component';

/**
 * The latitude carries the id, so an emitted search tells which place it came from: id 11 gives
 * 22.11 and id 2 gives 22.02.
 */
const place = (id: number, name: string, subs?: FormRegion[]): FormRegion => ({
  id,
  name,
  latitude: 22 + id / 100,
  longitude: 114,
  subs,
});
/**
 * Wan Chai stands before Central here, yet the tests expect the parts by name, so the sorting has
 * to come from the bar.
 */
const FORM = {
  search: { useGps: true, textSearch: true, usePostal: true, useRegion: true },
  regions: [
    place(1, 'Island', [place(12, 'Wan Chai'), place(11, 'Central')]),
    place(2, 'Kowloon', [place(21, 'Jordan')]),
    place(3, 'Islands'),
  ],
};

function open(form = FORM, phone = new FakePhone('web')) {
  setUpApp({ context: { form }, providers: [phone.provider] });
  const bar = render(SearchBarComponent);
  const heard: Partial<StoreSearch>[] = [];
  bar.component.search.subscribe((search) => heard.push(search));
  return {
    heard,
    bar,
    // Returns the values of all fields after the submit, so that a test sees one field being
    // emptied by the other. Field 0 is the keyword, field 1 the postal code.
    async type(text: string, field = 0) {
      const input = bar.all<HTMLInputElement>('input')[field];
      input.value = text;
      input.dispatchEvent(new Event('input'));
      input.form!.dispatchEvent(new Event('submit'));
      await settle();
      return bar.all<HTMLInputElement>('input').map(({ value }) => value);
    },
    async choose(list: number, name: string) {
      const select = bar.all<HTMLSelectElement>('select')[list];
      // A name that is not offered gives -1, which leaves the list with nothing selected instead
      // of failing here.
      select.selectedIndex = [...select.options].findIndex(({ text }) => text.trim() === name);
      select.dispatchEvent(new Event('change'));
      await settle();
    },
    /** The chosen entries, and what the second list offers. */
    async regions() {
      bar.set();
      await settle();
      const lists = bar.all<HTMLSelectElement>('select');
      const names = (options: Iterable<HTMLOptionElement>) =>
        [...options].map(({ text }) => text.trim());
      // The first option of the second list is its placeholder, "District", and is left out of
      // what is offered.
      return [
        lists.flatMap((list) => names(list.selectedOptions)),
        names(lists[1].options).slice(1),
      ];
    },
  };
}

describe('SearchBarComponent', () => {
  it('keeps region and part together, and tells where the chosen one is', async () => {
    const { heard, choose, regions } = open();
    expect(await regions()).toEqual([
      ['Region', 'District'],
      ['Central', 'Jordan', 'Wan Chai'],
    ]);
    // Choosing a part first also fills in its region and narrows the second list to that region.
    await choose(1, 'Central');
    expect(await regions()).toEqual([
      ['Island', 'Central'],
      ['Central', 'Wan Chai'],
    ]);
    // Central is no part of Kowloon, so the second list falls back to its placeholder.
    await choose(0, 'Kowloon');
    expect(await regions()).toEqual([['Kowloon', 'District'], ['Jordan']]);
    expect(heard.map(({ type, lat }) => [type, lat])).toEqual([
      ['region', 22.11],
      ['region', 22.02],
    ]);
  });

  it('has one criterion at a time, and no empty postal code', async () => {
    const { heard, choose, regions, type } = open();
    await choose(0, 'Kowloon');
    expect(await type('tea')).toEqual(['tea', '']);
    // Only the digits of "12a 3" are kept, and the keyword typed before is gone.
    expect(await type('12a 3', 1)).toEqual(['', '123']);
    // An empty postal code emits nothing, while an empty keyword is a search of its own.
    await type('', 1);
    await type('');
    expect(heard.slice(1).map(({ type, keyword }) => [type, keyword])).toEqual([
      ['keyword', 'tea'],
      ['postal', '123'],
      ['keyword', ''],
    ]);
    expect((await regions())[0]).toEqual(['Region', 'District']);
  });

  // The coarse permission is enough: with it the bar searches, without either it opens the dialog.
  it.each<[PermissionState, PermissionState, number]>([
    ['denied', 'denied', 1],
    ['denied', 'granted', 0],
  ])(
    'in the phone app, with location %s and %s, explains %i times',
    async (exact, coarse, times) => {
      const phone = new FakePhone().answer('geolocation.checkPermissions', {
        location: exact,
        coarseLocation: coarse,
      });
      const { bar, heard } = open({ ...FORM, regions: [] }, phone);
      const opened = vi
        .spyOn(TestBed.inject(DialogService), 'openComponent')
        .mockReturnValue({} as never);
      bar.all('.beside-field')[0].click();
      await settle();
      expect(opened.mock.calls).toEqual(times ? [[BlockedLocationAlertDialogComponent]] : []);
      // Exactly one of the two happens, so one dialog means no search and no dialog means one.
      expect(heard).toHaveLength(1 - times);
    },
  );
});
