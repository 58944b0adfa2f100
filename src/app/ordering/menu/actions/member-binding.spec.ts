/*
 * Checks the masking of phone numbers directly, and the tying of members through a whole menu page
 * opened with a table's link. `inContainer` pretends to run inside the app container and sets the
 * session's answer; the tests then compare what was said and requested.
 */
import { TestBed } from '@angular/core/testing';
import { openMenuPage, turnPasses, until } from '@test/menu-page';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { PlatformService } from '../../../platform/shell/platform.service';
import { maskPhoneNumber } from './member-binding';

describe('MemberBinding', () => {
  const inContainer = (session: object) => {
    vi.spyOn(PlatformService.prototype, 'isSDK').mockReturnValue(true);
    return openMenuPage('byod?spot=12&key=K1', { answers: { 'session.json': session } });
  };

  it.each([
    ['55120101', 'xxxx0101'],
    ['13800138000', 'xxxxxxx8000'],
    [undefined, ''],
  ])('shows the number %s as "%s"', (phone, masked) => {
    // The last four digits stay and each one before them becomes an x, so eleven digits give seven
    // of them.
    expect(maskPhoneNumber(phone)).toBe(masked);
  });

  it('tells whose table it is', async () => {
    const { said } = await inContainer({ extra: { bindMember: { phone: '13800138000' } } });
    await until(() => expect(said).toEqual([expect.stringContaining('xxxxxxx8000')]));
  });

  it('ties a member who signs in to the table, once', async () => {
    const member = { id: 1, guest: false, sessionId: 'S1' };
    const { answers, requestsTo, said } = await inContainer({ passes: [] });
    answers['session.json'] = { member };
    TestBed.inject(MemberContextManager).setMemberData(member);
    await turnPasses();
    const bindings = requestsTo('session.json').filter((request) =>
      String(request.serializeBody()).includes('isBindSpot=true'),
    );
    // One request and no message: the member was tied without being asked.
    expect([bindings.length, said]).toEqual([1, []]);
  });
});
