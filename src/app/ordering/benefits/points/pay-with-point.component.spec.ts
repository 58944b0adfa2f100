/*
 * Renders the points block with hand-set inputs and records the points it emits. The spec plays
 * the checkout's part: the block never changes its confirmed or expanded input itself, so the
 * tests feed these back. The cases are a maximum that falls below the redemption, and a removal
 * after failed pricing.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp, settle } from '@test/pages/app';
import { render } from '@test/render';
import { of } from 'rxjs';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { PayWithPointComponent } from './pay-with-point.component';

it('asks again when the order takes fewer points than were confirmed', async () => {
  setUpApp({ context: { crm: { redeemPointFactor: 100, pointToMoneyRatio: 10 } } });
  const block = render(PayWithPointComponent, {
    usablePoints: 2000,
    maxUsablePoints: 1500,
    redeemedPoints: 1000,
    grandTotal: 150,
    confirmed: true,
    expanded: true,
  });
  const { confirmChanged, confirmRedeemPoint } = block.component;
  const redeemed: number[] = [];
  confirmChanged.subscribe((confirmed) => block.set({ confirmed }));
  confirmRedeemPoint.subscribe((points) => redeemed.push(points));

  // In steps of 100, 1050 rounds down to 1000, which still holds the 1000 redeemed, so nothing is
  // asked.
  block.set({ maxUsablePoints: 1050 });
  await settle();
  expect(block.texts('[role=alert]')).toEqual([]);

  // 650 rounds down to 600, below the 1000 redeemed before. At 10 points to one unit of money, 600
  // are worth 60.
  block.set({ redeemedPoints: 650, maxUsablePoints: 650 });
  await settle();
  expect(block.texts('[role=alert], .big-figure')).toEqual([
    '$ 60',
    'Your order now takes fewer points. Please confirm again.',
  ]);
  block.tap('Confirm');
  expect(redeemed).toEqual([600]);
});

it('takes back points whose pricing has failed, which the checkout would send again', () => {
  setUpApp();
  vi.spyOn(TestBed.inject(DialogService), 'showConfirm').mockReturnValue(of('confirm'));
  const block = render(PayWithPointComponent, { usablePoints: 50, maxUsablePoints: 80 });
  const redeemed: number[] = [];
  block.component.confirmRedeemPoint.subscribe((points) => redeemed.push(points));

  block.tap('Pay with points');
  block.set({ expanded: true });
  block.tap('Confirm');
  // redeemedPoints stays 0, as after a failed pricing, so only the earlier hand-over makes the
  // removal emit 0.
  block.set({ confirmed: true });
  block.all('[aria-label="Do not redeem"]')[0].click();
  expect(redeemed).toEqual([50, 0]);
});
