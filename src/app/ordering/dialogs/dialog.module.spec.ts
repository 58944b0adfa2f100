/*
 * Checks the lookup of dialogs by name, and that the guard refuses an item dialog while it opens a
 * question first.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { ItemDialogRouteGuard } from './base/item-dialog-route-guard';
import { DialogModule } from './dialog.module';
import { AlacarteDialogComponent } from './items/alacarte-dialog.component';

describe('the dialog module', () => {
  it('finds only registered dialogs by name', async () => {
    expect(await DialogModule.getComponent('AlacarteDialogComponent')).toBe(
      AlacarteDialogComponent,
    );
    // The first has a loader in `DIALOGS` but no entry in the registry. The second is a property
    // that every plain object inherits, which a `Map` does not mistake for an entry.
    for (const name of ['UpsellItemDialogComponent', 'constructor']) {
      expect(await DialogModule.getComponent(name)).toBeNull();
    }
  });

  it.each([
    ['takeaway', {}, []],
    ['pickup', {}, ['popup/store/5']],
    ['byod', { settings: { menu: { userTable: true } } }, ['order/dialog/input-table-no']],
  ])('lets an item open in mode %s only when nothing is to be asked', (mode, options, asked) => {
    const { opened } = openBistro({ mode, ...options });
    expect(TestBed.inject(ItemDialogRouteGuard).canActivate()).toBe(!asked.length);
    expect(opened.map(({ route }) => route)).toEqual(asked);
  });
});
