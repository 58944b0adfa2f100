/*
 * Opens the page of one coupon or reward and checks its foot-bar buttons, its dialogs and the
 * address at which it ends. One helper lays the record in the browser's history, fixes the
 * window's width and builds the page. The tests then tap or read the buttons and compare the
 * router's address, the pending order actions or the headings.
 */
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { openMemberPage } from '@test/pages/member-page';
import { members } from '../../../../../backend/seeds/members/members';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { CouponDetailComponent } from './coupon-detail.component';

const reward = { id: 7, name: 'A tea on us', cost: 200, discountId: 'tea' };
/**
 * The start lies far ahead, so this coupon has not begun on the day of the run.
 */
const offer = { id: 71, qrcode: 'coupon-71', start: Date.parse('2100-01-01'), reward };
const held = { offer, reward, type: 'active' };

/** What the opener hands to the page lies in the browser's history. */
async function open(state: object, width = 390) {
  // Width and history state have to be set before the page is built, since its constructor already
  // opens the detail with the navigation parameters.
  vi.stubGlobal('innerWidth', width);
  history.replaceState(state, '');
  const page = await openMemberPage(CouponDetailComponent, {
    member: members[0],
    brand: { orderModeSelection: 'beforeMenu' },
    context: { defaultStoreMode: 'takeaway' },
  });
  // Reads the buttons anew at each call, as pairs of label and whether it can be tapped. The label
  // is the last child node alone; what stands before it in the button is left out.
  const buttons = () =>
    page
      .all<HTMLButtonElement>('.foot-bar button')
      .map(({ disabled, lastChild }) => [lastChild?.textContent?.trim(), !disabled]);
  return { ...page, buttons };
}

it.each([
  [{}, '/order/store/481/mode/takeaway?back=true'],
  [{ confirmedStore: 'false' }, /\(modal:directory\/brand\/1\)/],
])('a coupon that is used with %j leads to %s', async (state, address) => {
  const { tap } = await open({ ...held, ...state });
  // The store is known in both cases, yet `confirmedStore: 'false'` still leads to the directory
  // instead of the store.
  TestBed.inject(DirectoryContext).state = { storeId: 481 };
  // Confirms at once whatever the page asks, so that no real dialog has to be answered.
  vi.mocked(TestBed.inject(DialogService).showAlert).mockImplementation((_, __, answered) => {
    answered?.('confirm');
    return undefined;
  });
  tap('Use coupon');
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toMatch(address));
  // The coupon has to wait for the ordering pages as exactly one action, since the array must
  // match in length too.
  const pending = TestBed.inject(DeepLinkService).popOrderActions();
  expect(pending).toMatchObject([{ action: 'addCrmOffer', auto: false, params: { offer } }]);
});

it('offers to order only on a wide page; a coupon that begins later can already be put in an order', async () => {
  // 599 and 600 lie on either side of the bound: the narrow page has two buttons, the wide one
  // adds the order button as its last.
  const narrow = await open(held, 599);
  expect(narrow.buttons()).toEqual([
    ['Use coupon', true],
    ['Show code', false],
  ]);
  const wide = await open(held, 600);
  expect(wide.buttons().at(-1)).toEqual(['Order with it', false]);
});

it('goes by the points that the member has now', async () => {
  const { buttons } = await open({ reward, type: 'redeemable' });
  // Changes the points on the open page and reads its buttons again. The reward costs 200, so 200
  // points are just enough and 199 are one too few.
  const usable = (usablePoints: number) => {
    TestBed.inject(MemberContext).membership = { usablePoints };
    return buttons();
  };
  expect(usable(200)).toEqual([['Redeem', true]]);
  expect(usable(199)).toEqual([['Redeem', false]]);
});

it('says why a redemption has failed, and stays', async () => {
  const { backend, tap } = await open({ reward, type: 'redeemable' });
  const dialogService = TestBed.inject(DialogService);
  dialogService.setDialogController(TestBed.inject(MatDialog));
  const failure = vi.spyOn(dialogService, 'showError').mockReturnValue(undefined);
  // The tap on the last button of the tips sends the redemption, which this fault makes fail.
  backend.faults.fail('redeempoints.json', { status: 406 });
  tap('Redeem');
  // Looked up in the whole document and anew at each poll, because the tips appear only some time
  // after the tap.
  const answer = () => document.querySelector<HTMLElement>('app-redeem-tips button:last-child');
  await vi.waitUntil(answer);
  answer()?.click();
  await vi.waitFor(() => expect(failure).toHaveBeenCalledOnce());
  expect(TestBed.inject(Router).url).toBe('/');
});

// Without a reward the page takes its stacked layout at either width: no heading, and one button
// in the bar.
it.each([390, 1280])('has a way back without a coupon, at %i px', async (width) => {
  const { texts, all } = await open({}, width);
  expect([texts('h1'), all('app-sub-bar button').length]).toEqual([[], 1]);
});
