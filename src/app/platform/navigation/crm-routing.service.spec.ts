/*
 * Checks which address each call on the routing service or on `MemberPages` ends at, starting from
 * `/a`, so a call that must open nothing is expected to leave `/a` standing. Each test goes
 * through `memberArea`, which visits first, then fills in the member and hands over the service.
 * The tests then act, wait for the router to come to rest, and compare the address, the recorded
 * history or the links given to the host.
 */
import { TestBed } from '@angular/core/testing';
import { ANY_ROUTE, routerAtRest, visit } from '@test/fakes/browser-history';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MemberContext } from '../../core/context/member/member-context';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { CrmRoutingService } from './crm-routing.service';
import { MemberPages } from './member-pages';

async function memberArea(members: Partial<MemberContext> = {}): Promise<CrmRoutingService> {
  // Routes are tried in order, so `start` must come before the general ones to keep its `root` and
  // `menu` data. The empty `children` makes it a valid route without a component.
  const routes = [{ path: 'start', data: { root: true, menu: true }, children: [] }, ...ANY_ROUTE];
  await visit('/a', { routes });
  // The overrides are spread last, so a row can also take a value away: `groupId: undefined`
  // replaces the 9, and without a group no owner's dialog opens.
  Object.assign(TestBed.inject(MemberContext), { brandId: 3, groupId: 9, ...members });
  return TestBed.inject(CrmRoutingService);
}

/**
 * Looked up on each call, because the table's rows are built before a test has set up its routes
 * and member.
 */
const pages = () => TestBed.inject(MemberPages);

describe('CrmRoutingService', () => {
  // prettier-ignore
  it.each<[string, Partial<MemberContext>, (routing: CrmRoutingService) => void]>([
    ['/a(modal:crm/brand/3/ewallet/top-up)', {}, (r) => r.goEwalletTopUpPage()],
    ['/a(modal:crm/group/9/ewallet/top-up)', { brandId: null }, (r) => r.goEwalletTopUpPage()],
    ['/a', { groupId: undefined }, (r) => r.goEwalletTopUpPage()],
    ['/a(modal:crm/brand/3/membership/edit)?back=true', {}, (r) => r.goEditProfile()],
    ['/a(modal:auth/login/group/9/register)', { brandId: null }, (r) => r.goRegister()],
    ['/crm/brand/3/payment/status/failed', {}, (r) => r.goPaymentResult('faild')],
    ['/a', {}, (r) => r.goPaymentResult('failed')],
    ['/order/brand/3/order-history?locale=en&fromCrm=true&isIsolate=true', {},
      (r) => r.goByodHistoryPage()],
    ['/crm/brand/3/ordering/history', { app: { externalService: { isNative: () => true } } },
      (r) => r.goByodHistoryPage()],
    ['/crm/brand/3/ordering/dinein', {}, (r) => r.goOrderDinein()],
    ['/a(modal:crm/group/9/ewallet/details)', { brandId: null }, () => pages().goEwallet()],
    ['/crm/brand/3/inbox/notice/7', {}, () => pages().goInboxItem(7, 'notice')],
    ['/crm/brand/3/ordering/history', { app: { externalService: { isNative: () => true } } },
      () => pages().goInboxItem(7, 'order')],
  ])('leads to %s (%#)', async (address, members, go) => {
    go(await memberArea(members));
    expect(await routerAtRest()).toBe(address);
  });

  it('restarts its history at a root page', async () => {
    const routing = await memberArea();
    const places = [];
    for (const path of ['start', 'b', 'c', 'start']) {
      routing.navigate(path);
      // Without this wait the next navigation would supersede the one under way, and its page
      // would never be recorded.
      await routerAtRest();
      places.push([routing.history.length, routing.isRoot(), routing.hasMenu()]);
    }
    expect(places).toEqual([
      [1, true, true],
      [2, false, false],
      [3, false, false],
      [1, true, true],
    ]);
  });

  const table = `https://${BUILD_SETTINGS.orderingDomains[0]}/qr?store=5`;

  it.each([
    [{ data: table }, 'active', [`${table}&session=S9`], '/crm/brand/3/home'],
    [{ text: table }, 'expired', [table], '/crm/brand/3/home'],
    [{ data: table, cancelled: true }, 'active', [], '/a'],
    [
      { data: `https://evil.example#.${table.slice(8)}` },
      'active',
      [],
      '/crm/brand/3/ordering/dinein',
    ],
  ])('follows the scan %j of a member who is %s', async (result, status, links, address) => {
    const opened: string[] = [];
    const routing = await memberArea({
      membership: { status },
      app: {
        externalService: {
          scanQR: (answer) => answer(result),
          openExternalBrowser: (link) => opened.push(link),
        },
      },
    });
    // Set for the expired member as well, so the missing `session` in that row's link comes from
    // the status alone.
    TestBed.inject(ConfigService).setSessionId('S9');
    routing.goOrderDinein();
    expect(await routerAtRest()).toBe(address);
    expect(opened).toEqual(links);
  });
});
