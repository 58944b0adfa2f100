/*
 * Walks one e-mail change from start to end, with a mocked sheet reference: the old address, a
 * code request that fails, one that works, a wrong code and the right one. The steps depend on
 * their order, as each starts from what the last one left.
 */
import { TestBed } from '@angular/core/testing';
import { MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { openMemberPage } from '@test/pages/member-page';
import { members } from '../../../../../backend/seeds/members/members';
import { MemberContext } from '../../../core/context/member/member-context';
import { ChangeEmailPageComponent } from './change-email-page.component';

it('changes the address in a sheet', async () => {
  const dismiss = vi.fn();
  const page = await openMemberPage(ChangeEmailPageComponent, {
    member: members[0],
    providers: [{ provide: MatBottomSheetRef, useValue: { dismiss } }],
  });
  const { backend, type, tap, all, texts, nextAlert } = page;
  const emailOf = () => TestBed.inject(MemberContext).member?.email;
  const resend = () => all<HTMLButtonElement>('.button.text')[0]!;

  // This is the address the member already has, so the `unchanged` validator reports it.
  type('member101@halfmoon.example');
  expect(texts('[role=alert] .grow')).toEqual(['Enter your new e-mail address.']);
  type('mei@example.com');
  backend.faults.fail('smsverify', { status: 500, message: 'No signal.' });
  tap('Continue');
  expect(await nextAlert()).toBe('500: No signal.');
  // The failed request has stopped the countdown, so the next one need not wait.
  expect(resend().disabled).toBe(false);

  tap('I did not get a code');
  expect(resend().disabled).toBe(true);
  await vi.waitUntil(() => backend.world.outbox.length);
  type('111111');
  tap('Change e-mail');
  expect(await nextAlert()).toMatch('400');
  expect(all<HTMLInputElement>('input')[0]!.value).toBe('');
  expect(texts('[role=alert] .grow')[0]).toMatch('This code is not right');
  // A refused code neither changes the member nor closes the sheet.
  expect([emailOf(), dismiss.mock.calls.length]).toEqual(['member101@halfmoon.example', 0]);

  type('123456');
  tap('Change e-mail');
  await vi.waitUntil(() => dismiss.mock.calls.length);
  expect(emailOf()).toBe('mei@example.com');
});
