/*
 * Drives the reward pages through what they draw: the list and the detail page in the app, a
 * redemption outside it, and three overlays, which are the guide, the code of a gift and the
 * question before redeeming. Each test opens a member page first and then takes the router, the
 * dialogs or the context from the same injector to change or watch them. Overlays hang outside the
 * page's own element, so they are read from the document. They need TestBed.tick() to be drawn,
 * and what happens later is awaited with vi.waitUntil.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { openMemberPage } from '@test/pages/member-page';
import { render, words } from '@test/render';
import { members } from '../../../../backend/seeds/members/members';
import { MemberContext } from '../../core/context/member/member-context';
import { AlertDialogComponent } from '../../shared/dialogs/alert-dialog.component';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { RewardQrCodeDisplayComponent } from './common/code/reward-qr-code-display.component';
import { RedeemTipsComponent } from './common/redeem/redeem-tips.component';
import { takeReload } from './common/reload-flag';
import { AppRewardDetailPageComponent } from './detail/app-reward-detail-page.component';
import { RewardDetailPageComponent } from './detail/reward-detail-page.component';
import { AppRewardPageComponent } from './list/app-reward-page.component';

const [mei] = members;
const GIFT = { id: 1, qrcode: '', giftCode: 'G-1', name: 'A little teapot' };

/**
 * Looked up at each call, because the container exists only after something has first opened;
 * before that this is null, whatever the assertion says.
 */
const overlay = () => document.querySelector<HTMLElement>('.cdk-overlay-container')!;

/**
 * Waits for exactly three offers, so a change in the number of seeded rewards would make the tests
 * time out here.
 */
async function openAppList() {
  const drawn = await openMemberPage(AppRewardPageComponent, { member: mei });
  await vi.waitUntil(() => drawn.texts('app-offer-item h3').length === 3);
  return drawn;
}

it('lists the rewards in the app, and hands a tapped one to its page', async () => {
  const { tap, texts } = await openAppList();
  expect(texts('app-points-box .big-figure')).toEqual(['1280']);
  tap('Egg tart');
  const router = TestBed.inject(Router);
  await vi.waitUntil(() => router.url === '/app/rewards/brand/1/detail?back=true');

  // The pages read what the opener has left in the browser's own history.
  history.replaceState(TestBed.inject(Location).getState(), '');
  // Rendered by itself, not through the router, so the state copied above must be in place before
  // this line.
  const detail = render(AppRewardDetailPageComponent);
  expect(detail.texts('.words h1, .foot-bar button')).toEqual(['Egg tart', 'Redeem']);
});

it('outside the app, tells that a reward was taken, and asks the list below to load anew', async () => {
  // Set before the page opens, so that it is built for a wide window.
  vi.stubGlobal('innerWidth', 1280);
  const reward = { id: 22, cost: 200, name: '$ 20 off' };
  history.replaceState({ reward, type: 'redeemable' }, '');
  const { backend, tap } = await openMemberPage(RewardDetailPageComponent, { member: mei });
  const dialogs = TestBed.inject(DialogService);
  // The opened page comes with showAlert mocked. This test presses the buttons of a real alert, so
  // the original returns and gets its dialog and component.
  vi.mocked(dialogs.showAlert).mockRestore();
  dialogs.setDialogController(TestBed.inject(MatDialog));
  dialogs.setAlertComponent(AlertDialogComponent);
  const press = async (name: string) => {
    const find = () => [...overlay().querySelectorAll('button')].find((one) => words(one) === name);
    // Each poll draws first and then looks; the comma yields only the button, so the wait goes on
    // while it is undefined.
    await vi.waitUntil(() => (TestBed.tick(), find()));
    find()!.click();
  };

  tap('Redeem');
  await press('Redeem');
  await press('OK');
  await vi.waitUntil(takeReload);
  expect(backend.requestsTo('redeempoints')).toHaveLength(1);
  // The 1280 points less the cost of 200.
  expect(backend.world.ledger.balance(101, 'points')).toBe(1080);
});

it('shows the brand’s guide in a sheet', async () => {
  const { component } = await openAppList();
  const brand = { links: { aboutApp: { url: '/files/how-to.html' } } };
  Object.assign(TestBed.inject(MemberContext), { brand });
  expect(component.hasUserGuide()).toBe(true);
  await component.showHowToDialog();
  TestBed.tick();
  // The src property gives the resolved, absolute address, hence a pattern that is tied only to
  // the end.
  expect(overlay().querySelector('iframe')?.src).toMatch(/\/files\/how-to\.html$/);
});

it('shows a gift’s code in a dialog, on a brighter screen', async () => {
  await openAppList();
  const calls: string[] = [];
  // Each stub notes its name, so the order can be checked along with the number of calls.
  TestBed.inject(MemberContext).app = {
    externalService: {
      turnOnBrightness: () => calls.push('on'),
      turnOffBrightness: () => calls.push('off'),
    },
  };
  const data = { offer: GIFT, showCouponId: true, reminderMsg: 'Use it today.' };
  const dialog = TestBed.inject(MatDialog).open(RewardQrCodeDisplayComponent, { data });
  TestBed.tick();
  expect(words(overlay())).toMatch(/A little teapot \(1 piece\).*G-1Use it today\.$/);
  dialog.close();
  // The second call may come only after close() has returned.
  await vi.waitUntil(() => calls.length === 2);
  expect(calls).toEqual(['on', 'off']);
});

it('asks once, and can tell of a success', async () => {
  await openAppList();
  const redeemClickCallback = vi.fn((redeemed: () => void) => redeemed());
  const data = { message: 'Redeem?', useText: 'Yes', redeemClickCallback };
  const { componentInstance } = TestBed.inject(MatDialog).open(RedeemTipsComponent, { data });
  TestBed.tick();
  expect(Array.from(overlay().querySelectorAll('button'), words)).toEqual(['Yes']);
  // The second click must not reach the callback, although the first has already reported its
  // success.
  componentInstance.useClicked();
  componentInstance.useClicked();
  TestBed.tick();
  expect(redeemClickCallback).toHaveBeenCalledOnce();
  expect(words(overlay())).toContain('The reward is yours.');
});
