/*
 * Checks which calls reach the customer-engagement service when a user is identified, by reading
 * them off a fake phone that records each operation. Every case starts an app through setUp, calls
 * identify and then compares what the phone has been told. Covered are the whole sequence for a
 * member, the two ways of treating a guest, and failing calls combined with overlapping ones.
 */
import { TestBed } from '@angular/core/testing';
import { FakePhone, type Operation } from '@test/fakes/fake-phone';
import { setUpApp } from '@test/pages/app';
import type { Settings } from '../../../../core/context/settings';
import { EngagementIdentity } from './engagement-identity';

/**
 * The expected userId 880147 shows that backendId wins over id, and the number 12 has to arrive as
 * the text '12'.
 */
const MEI = {
  id: 7,
  backendId: '880147',
  guest: false,
  firstName: 'Mei',
  membership: { extra: { referralUserId: 12 } },
};

function setUp(settings: Settings = {}) {
  const phone = new FakePhone();
  setUpApp({ settings, providers: [phone.provider] });
  // Reads the recorded calls anew at each use, so call it after identify. The prefix is cut off:
  // 'appboy.changeUser' is listed as 'changeUser'.
  const told = () =>
    phone.calls
      .filter(({ operation }) => operation.startsWith('appboy.'))
      .map(({ operation, argument }) => [operation.slice('appboy.'.length), argument]);
  return { phone, told, identity: TestBed.inject(EngagementIdentity) };
}

describe('EngagementIdentity', () => {
  it('tells who the member is, and who has brought him', async () => {
    const { told, identity } = setUp();
    await identity.identify(MEI);
    // The order counts here as well: the user is changed before anything is said about him.
    expect(told()).toEqual([
      ['changeUser', { userId: '880147' }],
      ['setLanguage', { language: 'en' }],
      ['setPushNotificationSubscriptionType', { subscriptionState: 'unsubscribed' }],
      ['setEmailNotificationSubscriptionType', { subscriptionState: 'unsubscribed' }],
      ['setStringCustomUserAttribute', { key: 'Referrer_Member_ID', value: '12' }],
      ['setAppboyMember', expect.objectContaining({ firstName: 'Mei' })],
    ]);
  });

  it('names a guest so, unless the brand wants to hear of none', async () => {
    const open = setUp();
    await open.identity.identify({ id: 9, guest: true, lastName: 'Ho' });
    expect(open.told()).toContainEqual([
      'setAppboyMember',
      expect.objectContaining({ firstName: 'Guest', lastName: 'Ho' }),
    ]);
    const closed = setUp({ app: { disabledGuestPush: true } });
    await closed.identity.identify({ id: 9, guest: true });
    expect(closed.told()).toEqual([]);
  });

  it.each<Operation>(['appboy.changeUser', 'appboy.setStringCustomUserAttribute'])(
    'goes on when %s fails, and starts nothing twice',
    async (operation) => {
      const { phone, identity } = setUp();
      phone.answer(operation, new Error('no service'));
      // Not awaited, so that the next call meets a user change still under way and returns at
      // once.
      const first = identity.identify(MEI);
      await identity.identify(MEI);
      await first;
      expect(phone.callsOf('appboy.changeUser')).toHaveLength(1);
      expect(phone.callsOf('appboy.setAppboyMember')).toHaveLength(1);
      // A third call gets through, which proves that the flag falls even after a failure.
      await identity.identify(MEI);
      expect(phone.callsOf('appboy.changeUser')).toHaveLength(2);
    },
  );
});
