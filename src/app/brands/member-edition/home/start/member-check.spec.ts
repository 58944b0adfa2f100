/*
 * Runs the member check against five kinds of answer from the back end and looks at three results:
 * the alerts shown, whether the member is still signed in, and whether the sign-in page was
 * opened. Each row gives the body, the status, the expected alerts and whether the session
 * survives. The alert and the navigation are replaced by stubs, so the whole chain runs without a
 * user.
 */
import { TestBed } from '@angular/core/testing';
import { ANY_ROUTE } from '@test/fakes/browser-history';
import { setUpApp, settle } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { MainContext } from '../../../../core/context/main-context';
import { MemberContext } from '../../../../core/context/member/member-context';
import { MemberContextManager } from '../../../../core/context/member/member-context-manager';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { MemberCheck } from './member-check';

/**
 * Expected when a 406 comes with no words of its own.
 */
const EXPIRED = 'Your sign-in has expired. Please sign in again.';

// The id '1' is a text here although the code compares it with the number 1.
it.each<[string, object | string, number, string[], boolean]>([
  ['the record', { data: { id: 7, guest: false, firstName: 'Mei' } }, 200, [], true],
  [
    'nobody’s record',
    { data: { id: '1' } },
    200,
    ['Your session has ended. Sign in to carry on.'],
    false,
  ],
  ['a refusal in words', 'This card was closed.', 406, ['This card was closed.'], false],
  ['a bare refusal', '', 406, [EXPIRED], false],
  ['a failure', { message: 'Busy' }, 500, ['Busy'], true],
])('answered with %s', async (_name, body, status, alerts, staysSignedIn) => {
  const { http } = setUpApp({ routes: ANY_ROUTE });
  // The handler sits on the class, not on an instance, so every row sets it again.
  DialogService.logoutHandler = (refusal) =>
    TestBed.inject(MemberContextManager).endSession(refusal);
  // Closes the alert at once, so that whatever waits for its closing can go on.
  const alert = vi
    .spyOn(TestBed.inject(DialogService), 'showAlert')
    .mockImplementation((_title, _message, closed) => void closed?.('bg'));
  const signedIn: unknown[] = [];
  // Notes the member at the moment sign-in opens. An expected [null] thus means one opening, after
  // the session was ended.
  vi.spyOn(TestBed.inject(RoutingService), 'navigateModal').mockImplementation(
    () => void signedIn.push(TestBed.inject(MainContext).member),
  );
  signInMei({ id: 7 });
  TestBed.inject(MemberCheck).check();
  const asked = http.expectOne(({ url }) => url.includes('crm/member.json'));
  // The parameters appear in alphabetical order, not in the order in which check passes them.
  expect(asked.request.urlWithParams).toContain('?brandId=1&fetchAllSc=false&groupId=1');
  asked.flush(body, { status, statusText: 'answer' });
  await settle();
  expect(alert.mock.calls.map(([title, message]) => message || title)).toEqual(alerts);
  expect(TestBed.inject(MemberContext).isMember()).toBe(staysSignedIn);
  // Sign-in opens for nobody but a guest.
  expect(signedIn).toEqual(staysSignedIn ? [] : [null]);
});
