/*
 * Runs the same test over four themes: each is created directly, asked for a row height, and then
 * for its button and item card, which are rendered and compared with the table's row.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { words } from '@test/render';
import { CuteModule } from './cute/cute.module';
import { FlatModule } from './flat/flat.module';
import { KioskBaseModule } from './kiosk-base/kiosk-base.module';
import { LuxuryModule } from './luxury/luxury.module';

function draw(component: Type<object> | undefined, inputs: object): HTMLElement {
  // A key that the theme does not know would make createComponent fail here, and with it the test.
  const fixture = TestBed.createComponent(component!);
  // The inputs are set before the first detectChanges, so that the first rendering already shows
  // them.
  Object.assign(fixture.componentInstance, inputs);
  fixture.detectChanges();
  return fixture.nativeElement;
}

describe.each([
  { Theme: KioskBaseModule, rowHeight: 300, labels: ['OK'], tile: /^tea \$ 18 up/ },
  { Theme: CuteModule, rowHeight: 500, labels: ['OK'], tile: /^item-card works!$/ },
  { Theme: FlatModule, rowHeight: 180, labels: ['OK'], tile: /^item-card works!$/ },
  { Theme: LuxuryModule, rowHeight: 180, labels: ['OK', 'OK'], tile: /^$/ },
])('$Theme.name', ({ Theme, rowHeight, labels, tile }) => {
  it('has its row height, its button and its item card', () => {
    const items = { tea: { title: 'Teas', minPrice: 18 } };
    const { item, category } = openBistro({ items, settings: { hideMinPrice: true } }).place('tea');
    const theme = new Theme();
    // The default of 180 is also what Flat and Luxury expect, since they define no height.
    expect(theme.getConstant('kiosk.item-grid.grid.rowHeight', 180)).toBe(rowHeight);

    const buttons = draw(theme.getComponent('button'), { i18n: 'buttons.ok' }).querySelectorAll(
      'button',
    );
    expect([...buttons].map(({ textContent }) => textContent.trim())).toEqual(labels);

    const card = draw(theme.getComponent('item-card'), { item, category });
    expect(words(card)).toMatch(tile);
  });
});
