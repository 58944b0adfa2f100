/*
 * Follows a table link through its three pure steps: the request made from the scanned link, the
 * table read from the answer, and the menu address built from that table.
 */
import { tableAddress, type TableLinkAnswer, tableLinkRequest, tableOfAnswer } from './table-link';

describe('a table link', () => {
  it.each([
    ['https://scan.order.example/t/7', 'https://scan.order.example/t/7?format=json'],
    ['https://order.example/scan?c=1#top', 'https://order.example/scan?c=1&format=json#top'],
    ['https://order.example/qr?c=1', 'https://order.example/qr?c=1&debug=true'],
    ['https://order.example.evil.example/scan?c=1', null],
    ['https://evil.example/scan?order.example', null],
    ['http://order.example/scan?c=1', null],
  ])('%s is asked at %s', (link, request) => {
    // A link containing "/qr?" is asked with debug=true, the others with format=json; either way
    // the pair goes before the fragment.
    expect(tableLinkRequest(link, ['order.example'])).toBe(request);
  });

  it.each<[TableLinkAnswer, string | null]>([
    [{ params: { store: 5, brand: '1', spot: 'A&1', key: 'K' } }, '5 A&1 K'],
    [{ params: { spot: '' }, redirect: '/brand/1/store/5/spot/A%261/key/K?x=1' }, '5 A&1 K'],
    [{ params: { spot: 7, key: 'K' }, target: '/menu?storeId=5&brandId=1' }, '5 7 K'],
    [{ params: { spot: 7, key: 'K' }, path: '/menu?storeId=/5' }, '5 7 K'],
    [{ params: { store: '5/../x', spot: 7, key: 'K' } }, null],
    [{ params: { store: 5, spot: 7, key: 'K' }, path: '/menu?brandId=2' }, null],
    [{ params: { store: 5, spot: 7 } }, null],
    [{}, null],
  ])('answered with %j is the table %s', (answer, expected) => {
    const table = tableOfAnswer(answer, 1);
    // A blank parameter counts as missing: spot '' gives way to "A%261" in the redirect, decoded
    // to "A&1". An answer that names no brand passes, but brandId=2 fails against brand 1.
    expect(table && `${table.storeId} ${table.spot} ${table.key}`).toBe(expected);
  });

  it.each([
    [{ storeId: 5, spot: 'A&1', key: 'K&sessionId=S' }, '', 'spot=A%261&key=K%26sessionId%3DS'],
    [{ storeId: 5, spot: '3#', key: 'K' }, '?spot=1&lang=zh&key=OLD', 'spot=3%23&key=K&lang=zh'],
    [{ storeId: 5 }, '', 'spot=&key='],
  ])('leads to the menu of %j', (table, pageQuery, query) => {
    // The page query is passed even when empty, since leaving it out would bring in
    // location.search. Of "?spot=1&lang=zh&key=OLD" only lang survives, behind the new table's
    // pairs.
    expect(tableAddress(table, pageQuery)).toBe(`/order/store/5/mode/byod?${query}`);
  });
});
