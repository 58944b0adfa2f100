/*
 * Pays from a wallet of 200 units and checks that the balance alone changes. Each row signs a
 * member in, updates the record without the membership and session, and calls `handleEwallet`; the
 * membership and the session id must come through that.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { EwalletService } from './ewallet.service';

/**
 * The 200 differs from the 35 left after paying, so a total of 200 means that nothing was taken. A
 * remainder of 0 is a number and is taken; undefined is not, and the balance stays. With no wallet
 * at all the total is 0.
 */
const WALLET = { ecredit: { balance: 200 } };

// prettier-ignore
it.each([
  ['their own record',        WALLET, {},                 35, 35],
  ["the membership's member", {},     { member: WALLET }, 35, 35],
  ['neither',                 {},     {},                 35, 0],
  ['their own record',        WALLET, {},                 0,  0],
  ['their own record',        WALLET, {},                 undefined, 200],
])('a member whose wallet is in %s keeps all else when paying', (_, wallet, more, left, balance) => {
  setUpApp();
  const members = TestBed.inject(MemberContextManager);
  const membership = { id: 7, points: 12, ...more };
  members.setMemberData({ id: 101, guest: false, sessionId: 'S', membership });
  // As the back end tells them later: without what the sign-in brought.
  members.updateMemberData({ id: 101, guest: false, ...wallet });

  const wallets = TestBed.inject(EwalletService);
  wallets.handleEwallet({ afterEcredit: left });
  expect(wallets.getMemberEwallectTotal()).toBe(balance);
  expect(TestBed.inject(MemberContext).membership).toEqual(membership);
  expect(TestBed.inject(ConfigService).getSessionId()).toBe('S');
});
