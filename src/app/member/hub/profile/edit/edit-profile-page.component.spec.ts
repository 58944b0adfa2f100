/*
 * Opens the edit page against a test backend and checks what reaches the member and what reaches
 * the server. Covered are the date of birth in its two display formats, a sign-out between opening
 * and saving, and the messages after linking an Apple ID. The tests share `open`, which reduces
 * the form to one date field, so that a save depends on nothing else.
 */
import { TestBed } from '@angular/core/testing';
import { openMemberPage } from '@test/pages/member-page';
import { signInMei } from '@test/records/member';
import { members } from '../../../../../../backend/seeds/members/members';
import type { AppleSignIn } from '../../../../core/context/init/host-app';
import { MemberContext } from '../../../../core/context/member/member-context';
import { EditProfilePageComponent } from './edit-profile-page.component';

/**
 * The birthdate may be text or a timestamp. The brand's timezone is given because a timestamp has
 * no day without one: the one below is 16:00 UTC on 16 March, but 17 March in GMT+8.
 */
const open = (birthdate: string | number, datePickerSkipDay: boolean) =>
  openMemberPage(EditProfilePageComponent, {
    member: { ...members[0]!, birthdate },
    settings: { crm: { datePickerSkipDay } },
    context: {
      brand: { id: 1, timezone: 'GMT+8' },
      form: { regFields: [{ name: 'birthdate', title: 'Born', input: 'date', editable: true }] },
    },
  });

// The picker of months stores the first; what nobody has picked stays as it is.
it.each([
  ['1990-03-17', true, '03/1990', '1990-03-17'],
  ['1990-03-17', false, '17/03/1990', '1990-03-17'],
  [Date.parse('1990-03-17T00:00+08:00'), false, '17/03/1990', '1990-03-17'],
])(
  'of %s, with months only: %s, it shows %s and sends %s',
  async (birthdate, skipsDay, shown, sent) => {
    const { backend, all, tap } = await open(birthdate, skipsDay);
    expect(all<HTMLInputElement>('input')[0]?.value).toBe(shown);
    tap('Save');
    // Saving is asynchronous, so the request is waited for before its parameters are read.
    await vi.waitUntil(() => backend.requestsTo('crm/member').length);
    expect(backend.requestsTo('crm/member')[0]?.params).toMatchObject({ birthdate: sent });
  },
);

it('after a sign-out the form is not stored with the guest', async () => {
  const { backend, component, tap } = await open('1990-03-17', true);
  const alert = vi.spyOn(component, 'showAlert');
  // The session changes after the form was filled, which is the moment at issue.
  signInMei(backend.world.signInGuest('phone'));
  tap('Save');
  await vi.waitUntil(() => alert.mock.calls.length);
  expect(alert.mock.calls[0]?.[0]).toBe('Please sign in again');
  // Checked after the alert, when the attempt to save has already been turned down.
  expect(backend.requestsTo('crm/member')).toEqual([]);
});

it.each<[AppleSignIn, string]>([
  [{ state: 1, info: { identityToken: 'free' } }, 'You can now sign in with your Apple ID.'],
  [{ state: 1, info: { identityToken: 'taken' } }, 'This Apple ID belongs to another account.'],
  [{ state: -1, errCode: -2, errDesc: 'Apple is down.' }, 'Apple is down.'],
])('tells how linking an Apple ID has ended: %j', async (answer, message) => {
  const { backend, component, nextAlert } = await open('', true);
  // The ID is given to the second seeded member, as the page is opened for the first.
  Object.assign(backend.world.members[1]!, { appleId: 'taken' });
  // Set before `appleLogin`, which looks for the host app's service when it is called.
  TestBed.inject(MemberContext).app = { signInWithAppleService: { login: async () => answer } };
  component.appleLogin();
  expect(await nextAlert()).toBe(message);
});
