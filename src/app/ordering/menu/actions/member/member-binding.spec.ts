/*
 * Opens the menu page at a table inside a simulated app container and checks the messages and
 * session requests that follow. The cases differ in when the member signs in: not at all, before
 * the page opens, or once it is open.
 */
import type { HttpRequest } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { openMenuPage, turnPasses, until } from '@test/pages/menu-page';
import { MemberContextManager } from '../../../../core/context/member/member-context-manager';
import { PlatformService } from '../../../../core/shell/platform.service';

/**
 * The page may ask for the session for other reasons too; only the body tells a binding apart.
 */
const isBinding = (request: HttpRequest<unknown>) =>
  String(request.serializeBody()).includes('isBindSpot=true');

describe('MemberBinding', () => {
  const inContainer = (session: object, before?: () => void) => {
    vi.spyOn(PlatformService.prototype, 'isSDK').mockReturnValue(true);
    return openMenuPage('byod?spot=12&key=K1', { answers: { 'session.json': session }, before });
  };

  it('tells whose table it is', async () => {
    const { said } = await inContainer({ extra: { bindMember: { phone: '13800138000' } } });
    await until(() => expect(said).toEqual([expect.stringContaining('xxxxxxx8000')]));
  });

  it('asks a member who is signed in already, ties them once, and says so', async () => {
    const member = { id: 1, guest: false, sessionId: 'S1' };
    const signIn = () => TestBed.inject(MemberContextManager).setMemberData(member);
    // Signing in goes in as `before`, so the page meets a known member from the start.
    const { answers, requestsTo, said } = await inContainer({ passes: [] }, signIn);
    answers['session.json'] = { member };
    // The two messages are the question and the confirmation of success.
    await until(() => expect(said).toHaveLength(2));
    await turnPasses();
    // Counted after further passes, so a repeated binding would show up here.
    expect(requestsTo('session.json').filter(isBinding)).toHaveLength(1);
  });

  it('ties a member who signs in to the table, once', async () => {
    const member = { id: 1, guest: false, sessionId: 'S1' };
    const { answers, requestsTo, said } = await inContainer({ passes: [] });
    answers['session.json'] = { member };
    TestBed.inject(MemberContextManager).setMemberData(member);
    await turnPasses();
    const bindings = requestsTo('session.json').filter(isBinding);
    expect([bindings.length, said]).toEqual([1, []]);
  });
});
