/*
 * Renders the saved pre-order page and checks its texts: the ways to a table under different
 * settings, the priced lines, and the answer to a scanned link in the phone app.
 */
import { TestBed } from '@angular/core/testing';
import { visit } from '@test/fakes/browser-history';
import { FakePhone } from '@test/fakes/fake-phone';
import { type AppOptions, setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { PreOrderContext } from '../../../core/context/order/pre-order-context';
import { CameraService } from '../../../platform/device/camera/camera.service';
import { OrderSavedPageComponent } from './order-saved-page.component';

const SCAN = 'Scan the table’s code';
const STAFF = 'Show this code to our staff';
const kiosk = { preOrderSameAsPrekiosk: true, qrcodeScan: true };
/**
 * Called without titles, it gives an empty list, which is not the same as no layout: the staff
 * code and the table code entry both go, and the scan button stays.
 */
const layout = (...titles: string[]) => ({
  customLayout: { order_save_page: { preorder: titles.map((title) => ({ title })) } },
});

/**
 * Settings and saved data must be in place before rendering, because the page reads its settings
 * while it is constructed.
 */
function open(settings: AppOptions['settings'], saved: object) {
  setUpApp({ settings });
  Object.assign(TestBed.inject(PreOrderContext), saved);
  return render(OrderSavedPageComponent);
}

it.each([
  [{}, ['Enter table code', 'or', SCAN]],
  [{ hideInputTableButton: true }, [SCAN]],
  [kiosk, [STAFF, 'code', 'or', 'Enter table code', 'or', SCAN]],
  [{ ...kiosk, ...layout('qr-code', 'input-table-code') }, ['code', 'Enter table code', SCAN]],
  [{ ...kiosk, ...layout() }, [SCAN]],
])('the ways to the table, with the settings %j', (settings, ways) => {
  const page = open(settings, { order: { qrcodeUrl: '/qr' } });
  // The picture of the code has no text of its own, so an empty entry is read as 'code'.
  const parts = page.texts('.scan-code > *, .or, footer button');
  expect(parts.map((text) => text || 'code')).toEqual(ways);
  expect(page.all('.result-head')).toHaveLength(1);
});

it('lists what was added to each dish', () => {
  // Egg has one unit beyond its included one and is listed as 1x; Onion has 1 - 1 = 0 and is left
  // out; the third is dropped for its marker.
  const items = [
    { name: 'Egg', quantity: 2, baseQty: 1, price: 5 },
    { name: 'Onion', quantity: 1, baseQty: 1 },
    { name: 'Hidden', quantity: 1, marker: 'invisible' },
  ];
  const dish = { name: 'Noodles', quantity: 1, price: 48, modifiable: true, mgroups: [{ items }] };
  const groups = [{ items: [dish] }, { items: [{ name: 'Tea', quantity: 1, price: 3 }] }];
  // One unit costs 48 + 5 + 3 = 56, and the line's quantity of 2 makes the expected 112.
  const page = open({}, { data: { order: { orderitems: [{ quantity: 2, total: 56, groups }] } } });
  expect(page.texts('app-saved-line p, app-saved-line > span')).toEqual([
    '2x Noodles $ 48',
    '1x + Egg (+$ 5)',
    '1x Tea +$ 3',
    '$ 112',
  ]);
});

it('in the phone app, asks about a scanned table link and refuses another brand’s', async () => {
  const { http } = await visit('/', { phone: new FakePhone() });
  const alert = vi.spyOn(window, 'alert').mockReturnValue();
  render(OrderSavedPageComponent).tap(SCAN);
  // The tap has to come first, since it is what sets `sourceHandler`. The request follows some
  // turns later, so the test waits for it.
  TestBed.inject(CameraService).sourceHandler?.('https://tessaly.example/scan?c=1');
  const request = await vi.waitFor(() =>
    http.expectOne(({ urlWithParams }) => urlWithParams.includes('/scan?c=1&format=json')),
  );
  request.flush({ params: { brand: 2, store: 5, spot: 7, key: 'K' } });
  expect(alert.mock.calls).toEqual([[expect.stringContaining('code')]]);
});
