/*
 * One journey shows a code to the camera and follows it to the menu of the table. The address in
 * the code is answered by a route set up before the scan, which records what was asked.
 */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import { address, modeBar, openMenu } from '../steps/menu.ts';
import { openDirectory, showToCamera } from '../steps/stores.ts';

journey('the code of a table, seen by the camera, leads to its menu', async (visit) => {
  const { page } = visit;
  const asked: string[] = [];
  await page.route('https://order.tessaly.example/**', (route) => {
    asked.push(route.request().url());
    const headers = { 'Access-Control-Allow-Origin': '*' };
    // The ampersand in the spot tests the encoding: left bare in an address, it would cut the
    // value down to A.
    const params = { store: 5, brand: 1, spot: 'A&1', key: 'K1' };
    return route.fulfill({ headers, json: { params } });
  });
  await showToCamera(visit, 'https://order.tessaly.example/scan?c=1');
  await openMenu(visit);
  await openDirectory(visit);
  await page.getByRole('tab', { name: 'At the table' }).click();
  await page.getByRole('button', { name: 'Scan the code on the table' }).click();

  await eventually(() => address(visit).path, '/order/store/5/mode/byod');
  await eventually(() => modeBar(visit).innerText(), /A&1/);
  const { spot, key } = address(visit).query;
  // The code is asked for once, although a camera can see it many times over.
  assert.deepEqual([spot, key, asked.length], ['A&1', 'K1', 1]);
  assert.match(asked[0], /scan\?c=1&format=json/);
});
