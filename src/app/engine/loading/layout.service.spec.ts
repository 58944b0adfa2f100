/*
 * Runs `pickLayout` for faked devices, order modes and menu settings, and compares only the fields
 * that each row names.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { makeStore } from '@test/records/store';
import { OrderContext } from '../../core/context/order/order-context';
import { PlatformService } from '../../core/shell/platform.service';
import { LayoutService } from './layout.service';

describe('LayoutService', () => {
  // prettier-ignore
  it.each([
    ['desktop', 'byod', { itemLayout: 'list' }, undefined, { itemLayout: 'grid', gridColumns: 2, layout: 'sticky', gridType: 'MULTI_CAT_FLAT', catMode: true }],
    ['mobile', 'byod', {}, {}, { itemLayout: 'list', gridColumns: 1, layout: 'default', gridType: 'MULTI_CAT' }],
    ['mobile', 'takeaway', { catLayout: 'sideMenu', itemLayout: 'grid3' }, undefined, { subLayout: 'order-sidecat', catMode: false, gridColumns: 3 }],
    ['kiosk', 'takeaway', { catLayout: 'grid' }, undefined, { gridType: 'SINGLE_CAT', layout: 'default', catMode: true }],
    ['desktop', 'takeaway', null, undefined, { layout: 'default', gridType: 'MULTI_CAT' }],
  ])('lays out a %s in mode %s with the settings %j', (device, mode, settings, category, expected) => {
    setUpApp();
    const platform = TestBed.inject(PlatformService);
    vi.spyOn(platform, 'isMobile').mockReturnValue(device === 'mobile');
    vi.spyOn(platform, 'isTablet').mockReturnValue(false);
    vi.spyOn(platform, 'isKiosk').mockReturnValue(device === 'kiosk');
    // Settings of null stand for no menu: `pickLayout` then returns early, and a desktop keeps the
    // `default` layout instead of `sticky`.
    const menu = settings && makeStore({ menu: { settings } }).menu;
    // Set before the service is created, because `catMode` takes its first value from the order
    // context.
    Object.assign(TestBed.inject(OrderContext), { mode, menu });

    const layout = TestBed.inject(LayoutService);
    // A category given without a layout means `list`, even at a table, where the menu as a whole
    // would get `grid`.
    layout.pickLayout(category);
    expect(layout).toMatchObject(expected);
  });
});
