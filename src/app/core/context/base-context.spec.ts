/*
 * Tests the saving, restoring and publishing that stores inherit, through a small store whose
 * whole state is one note. The tests take the storage from the same injector as the store, so they
 * can count its writes, fill it beforehand or make its reads fail.
 */
import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import { StorageService } from '../backend/storage/storage.service';
import { BaseContext } from './base-context';

interface Note {
  text: string;
}

class NoteContext extends BaseContext<Note> {
  override contextId = 'type=note';
  note: Note | null = null;
  menuLoaded?: boolean;

  override makeSaveData() {
    return this.note;
  }

  override restoreSavedData(record: Note) {
    this.note = record;
  }
}

describe('BaseContext', () => {
  const create = () => TestBed.runInInjectionContext(() => new NoteContext());
  const storage = () => TestBed.inject(StorageService);

  beforeEach(() => void setUpApp());

  // A court takes the place of the brand: group 1, brand 2 and court 3 give `groupId=1&courtId=3`.
  // Without a group there is no key, and the null is passed on without a locale.
  it.each([
    [{ brandId: 2 }, undefined, null],
    [{ groupId: 1 }, undefined, 'type=order&groupId=1&locale=multi'],
    [{ groupId: 1, brandId: 2 }, 'en', 'type=order&groupId=1&brandId=2&locale=en'],
    [{ groupId: 1, brandId: 2, courtId: 3 }, 'en', 'type=order&groupId=1&courtId=3&locale=en'],
  ])('makes the key of %o', (context, locale, key) => {
    expect(create().makeGenericKey(context, 'order', locale)).toBe(key);
  });

  it('joins a burst of saves into one stamped write of the last record', async () => {
    await settle();
    const write = vi.spyOn(storage(), 'setStorage');
    const store = create();
    for (const text of ['a', 'b', 'c']) {
      store.note = { text };
      void store.save();
    }
    // `save` takes its record during the call, so clearing the note now must not change what is
    // written. It also means that a `c` found below can have come only from the storage.
    store.note = null;

    await store.restore();

    expect(write).toHaveBeenCalledOnce();
    // The defaults let a note that was not restored fail in the comparison below, since spreading
    // null adds nothing.
    const { text, saved, expire } = {
      text: '',
      saved: 0,
      expire: 0,
      ...(store.note as object | null),
    };
    expect([text, expire - saved]).toEqual(['c', 604_800_000]);
  });

  it('restores an expired record, and removes it when there is nothing to save', async () => {
    await storage().setStorage('type=note', { text: 'old', saved: 1, expire: 2 });
    const store = create();
    const callback = vi.fn();

    await store.restore(callback);
    expect(store.note?.text).toBe('old');
    // With no note `makeSaveData` gives null, which removes the record. The second `restore`
    // therefore calls back with null, after the first one called back with the store.
    store.note = null;
    await store.save();
    await store.restore(callback);

    expect(callback.mock.calls).toEqual([[store], [null]]);
  });

  it('keeps its state when the read fails', async () => {
    vi.spyOn(storage(), 'getStorage').mockRejectedValue(new Error('unreadable'));
    const store = Object.assign(create(), { note: { text: 'held' } });
    const callback = vi.fn();

    await store.restore(callback);

    expect(callback).toHaveBeenCalledExactlyOnceWith(null);
    expect(store.note.text).toBe('held');
  });

  it('sets and publishes a value one turn later', async () => {
    const store = create();
    const values = () => [store.menuLoaded, store.listen('menuLoaded').value];

    store.next('menuLoaded', true);
    // The member was not set yet and the new stream starts with null. Both change in the same
    // timeout, the member just before the subscribers run.
    expect(values()).toEqual([undefined, null]);
    await settle();
    expect(values()).toEqual([true, true]);
  });
});
