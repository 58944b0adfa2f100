/*
 * Checks that two quick taps, and a third after the success sheet was asked for, lead to a single
 * request. The sheet data is provided with a phone, so the page behaves as a sheet, and the spy on
 * open() shows nothing.
 */
import { TestBed } from '@angular/core/testing';
import { MAT_BOTTOM_SHEET_DATA, MatBottomSheet } from '@angular/material/bottom-sheet';
import { settle } from '@test/pages/app';
import { openMemberPage } from '@test/pages/member-page';
import { members } from '../../../../../../backend/seeds/members/members';
import { RewardShareConfirmPageComponent } from './reward-share-confirm-page.component';

it('gives a coupon once, however often one taps before the sheet has closed', async () => {
  const useValue = { offer: { id: 71, reward: { name: 'A tea' } }, countryCode: '+852' };
  const { backend, tap } = await openMemberPage(RewardShareConfirmPageComponent, {
    member: structuredClone(members[0]),
    providers: [{ provide: MAT_BOTTOM_SHEET_DATA, useValue: { ...useValue, phone: '55120102' } }],
  });
  const sheet = vi.spyOn(TestBed.inject(MatBottomSheet), 'open').mockReturnValue(undefined!);
  tap('Give now');
  tap('Give now');
  await vi.waitUntil(() => sheet.mock.calls.length);
  tap('Give now');
  // Gives a request from the third tap time to arrive before they are counted.
  await settle();
  expect(sheet.mock.lastCall?.[1]?.data).toEqual({ offerName: 'A tea' });
  expect(backend.requestsTo('shareoffer.json')).toHaveLength(1);
});
