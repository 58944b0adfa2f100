import { globalTessaly } from '../../util/tessaly';
import { addressForOthers, leavingBehind, pageWithoutDialogs } from './query-scope';

const TABLE = '/order/store/6/mode/byod?spot=5&key=K9';

describe('leavingBehind', () => {
  it.each([
    ['/order/store/5/mode/takeaway?cancel=true', 'order/store/5/mode/takeaway', []],
    ['/app/reset/brand/1?phone=55120101', 'order/store/5/checkout', ['phone']],
    ['/auth/login/brand/1/forgetPassword(modal:side/menu)?token=T', 'app/home/brand/1', ['token']],
    ['/crm/brand/1/home?token=T', 'order/store/5/mode/takeaway', []],
    [TABLE, 'order/store/6/checkout', []],
    [TABLE, 'app/rewards/brand/1', []],
    [TABLE, 'order/store/5/mode/byod', ['spot', 'key']],
    [TABLE, 'order/store/6/mode/takeaway', ['spot', 'key']],
    ['/app/home/brand/1?mode=byod&spot=5&key=K9', 'order/store/5/mode/dinein', ['spot', 'key']],
    ['/crm/brand/1/home?storeId=6&spot=5&key=K9', 'order/store/6/mode/byod', []],
    [`${TABLE}&courtId=3`, 'order/store/7/mode/byod', []],
  ])('from %s to %s ends %j', (from, to, ended) => {
    const names = Object.keys(leavingBehind(from, to));
    expect(names.filter((name) => from.includes(`${name}=`))).toEqual(ended);
  });

  it.each([
    [6, undefined],
    [5, null],
  ])('takes a table of store 6 home and back, after a menu of store %i: %j', (store, spot) => {
    const back = 'order/store/6/mode/byod';
    expect(leavingBehind('/app/home/brand/1?spot=5&key=K9', back, {}, () => store)['spot']).toBe(
      spot,
    );
  });

  it('ends the dialog of a page that is loaded again', () => {
    const address = '/menu(modal:time)?back=true&disableClose=true&overlay=translucent';
    expect(pageWithoutDialogs(address)).toBe('/menu?back=true');
  });

  it('keeps what the opener gives', () => {
    expect(leavingBehind('/a?phone=1', 'b', { phone: '2' })).toMatchObject({ phone: '2' });
  });
});

it.each([
  ['?locale=en&spot=5&cancel=true', '?locale=zh&spot=5'],
  ['?spot=5', '?spot=5'],
])('an address with %s goes to others with %s, in the present language', (query, expected) => {
  globalTessaly().context = { userLang: 'zh' };
  const page = 'https://order.example/order/store/5/mode/takeaway';
  expect(addressForOthers(page + query)).toBe(page + expected);
});
