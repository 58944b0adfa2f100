/*
 * Checks which scanned addresses are accepted for one domain, and how the session joins the query
 * of an accepted one.
 */
import { trustedTableUrl, withSession } from './table-code';

describe('a scanned table code', () => {
  const trusted = (code: string) => trustedTableUrl(code, ['order.example']);

  it.each([
    'https://evil.example#.order.example/qr?x=1',
    'https://evil.example\\.order.example/',
    'https://evilorder.example/',
    'https://me@order.example/',
    'https://order.example:8443/',
    'http://order.example/',
    'order.example/qr',
  ])('is refused: %s', (code) => {
    // Host and domain are compared with a dot in front: ".evilorder.example" does not end with
    // ".order.example", while ".table.order.example" does.
    expect(trusted(code)).toBeNull();
  });

  it.each([
    [
      'https://table.order.example/qr?store=5#top',
      'https://table.order.example/qr?store=5&session=S9#top',
    ],
    ['https://ORDER.example/qr', 'https://order.example/qr?session=S9'],
    ['https://order.example/?a=b%20c&flag', 'https://order.example/?a=b%20c&flag&session=S9'],
  ])('gets the session: %s', (code, opened) => {
    expect(withSession(trusted(code)!, 'S9')).toBe(opened);
  });
});
