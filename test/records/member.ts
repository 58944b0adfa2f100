import { TestBed } from '@angular/core/testing';
import { MemberContextManager } from '../../src/app/core/context/member/member-context-manager';
import type { MemberRecord } from '../../src/app/core/context/member/member-record';

/** A member as the back end signs her in. */
export const MEI = {
  id: 101,
  guest: false,
  sessionId: 'MEI',
  name: 'Mei Chan',
  email: 'mei@moon.example',
  countryCode: '+65',
  phone: '81234567',
};

/** Signs Mei in, or whoever the changes make of her. */
export function signInMei(changes: MemberRecord = {}): void {
  TestBed.inject(MemberContextManager).setMemberData({ ...MEI, ...changes });
}
