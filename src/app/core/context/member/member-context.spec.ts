/*
 * Checks who counts as guest or member, when registration and sign-in are offered, how the member
 * record survives a restart, and what a language change reaches. `setUpApp` has to run before the
 * first `context()`, because the constructor copies the global context and starts reading the
 * saved record. A restart is played by saving, settling and calling `setUpApp` with `keepStorage`;
 * awaiting `restored` then waits until the record is taken or refused.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { publishDocument, settle, setUpApp } from '@test/pages/app';
import dayjs from 'dayjs';
import type { OrderMode } from '../../../model/order/order-mode';
import { globalContext } from '../../../util/tessaly';
import { StorageService } from '../../backend/storage/storage.service';
import { MemberContext } from './member-context';

describe('MemberContext', () => {
  const context = () => TestBed.inject(MemberContext);
  // Milliseconds, a number of days from now. The time of day plays no part, since `isRecruiting`
  // compares by calendar day.
  const day = (offset: number) => dayjs().add(offset, 'day').valueOf();

  // The two answers are not opposites: `{}` leaves `guest` open, so `memberOf` accepts it, while
  // `isMember` wants an explicit false or 0.
  it.each([
    [null, true, false],
    [{ guest: true }, true, false],
    [{ guest: 0 }, false, true],
    [{}, false, false],
  ])('takes %o for a guest: %s, for a member: %s', (member, guest, real) => {
    setUpApp();
    context().member = member;
    expect([context().isGuest(), context().isMember()]).toEqual([guest, real]);
  });

  // Without `recruitEnd` the start is not looked at, so a programme that starts tomorrow is open.
  // With both dates, today must lie strictly between them: a start or an end of `day(0)` closes
  // it.
  it.each([
    [{ recruitable: false }, false],
    [{ recruitable: true, recruitStart: day(1) }, true],
    [{ recruitable: true, recruitStart: day(-1), recruitEnd: day(1) }, true],
    [{ recruitable: true, recruitStart: day(0), recruitEnd: day(1) }, false],
    [{ recruitable: true, recruitStart: day(-1), recruitEnd: day(0) }, false],
  ])('lets people register with the programme %o: %s', (crm, open) => {
    setUpApp({ context: { crm } });
    expect(context().canRegister()).toBe(open);
  });

  // An empty feature list of the brand or the court closes sign-in. A list of modes matters just
  // when a mode is asked for: `['dinein']` refuses "delivery", but allows sign-in without a mode.
  it.each<[object, OrderMode | undefined, boolean]>([
    [{}, 'delivery', true],
    [{ settings: { hideLoginBtn: true } }, undefined, false],
    [{ brand: { features: [] } }, undefined, false],
    [{ context: { court: { features: [] } } }, undefined, false],
    [{ context: { crm: undefined } }, undefined, false],
    [{ context: { crm: { disabled: true } } }, undefined, false],
    [{ context: { crm: { modes: ['dinein'] } } }, 'delivery', false],
    [{ context: { crm: { modes: ['dinein'] } } }, undefined, true],
  ])('offers sign-in with %j in mode %s: %s', (changes, mode, offered) => {
    setUpApp(changes);
    expect(context().canLogin(mode)).toBe(offered);
  });

  it("comes back after a restart with a member's open steps, in today's language", async () => {
    setUpApp();
    context().setMember({ id: 7, guest: false, sessionId: 's7', membership: { points: 5 } });
    context().loginFlow = 'login,verify';
    await context().save();
    await settle();

    // The locale is stored as JSON, hence the inner quotes. It changes after the save, so the
    // record still carries the former language, while `userLang` is read from `MainContext`.
    localStorage.setItem('locale', '"zh"');
    setUpApp({ keepStorage: true });
    await context().restored;

    expect(context()).toMatchObject({ membership: { points: 5 }, session: 's7', userLang: 'zh' });
    expect(context().loginFlow).toEqual(['login', 'verify']);
    expect(context().isLimitedMember()).toBe(true);
    // `makeSaveData` empties the steps of a guest on the context itself before it builds the
    // record.
    context().member = { guest: true };
    expect(context().makeSaveData().loginFlow).toEqual([]);
  });

  it('moves to the brand of a later document, with its member', async () => {
    setUpApp();
    context().setMember({ id: 7, sessionId: 's7' });
    await context().save();
    await settle();

    // The new brand id makes `followBrand` copy the context again, save under the new key and
    // remove the record under the former one.
    publishDocument({ brand: { id: 2 }, context: { brandId: 2, crm: { type: 'macau' } } });
    await settle();

    expect(context()).toMatchObject({ brandId: 2, brand: { id: 2 }, member: { id: 7 } });
    const saved = (crm: string) =>
      TestBed.inject(StorageService).getStorage(`type=member&crm=${crm}`);
    expect(await saved('macau')).toMatchObject({ member: { id: 7 }, session: 's7' });
    expect(await saved('tessaly')).toBeNull();
  });

  it('keeps a member who signs in while the saved one is being read', async () => {
    setUpApp();
    context().setMember({ id: 7, sessionId: 's7', membership: { points: 5 } });
    await context().save();
    await settle();

    setUpApp({ keepStorage: true });
    // Signing in before `restored` is awaited puts member 8 in place while the record of member 7
    // is still on its way. The ids differ, so nothing of the record is copied, the 5 points
    // included.
    context().setMember({ id: 8, sessionId: 's8' });
    await context().restored;
    await settle();

    expect(context()).toMatchObject({ member: { id: 8 }, membership: null });
    expect(context().makeSaveData().session).toBe('s8');
  });

  it('does not bring back a member who signs out while the record is being read', async () => {
    setUpApp();
    context().setMember({ id: 7, sessionId: 's7' });
    await context().save();
    await settle();

    setUpApp({ keepStorage: true });
    // With no member in place there is no id to compare with the record. What keeps member 7 out
    // is the `hasSignedOut` mark that `logout` sets.
    context().logout();
    await context().restored;

    expect(context().member).toBeNull();
  });

  it('switches the whole application to a published language', () => {
    const { bus } = setUpApp();
    // Creates the context, and with it the services it injects, before the language is published.
    context();

    bus.next('language', 'zh-cn');

    expect(TestBed.inject(TranslateService).getCurrentLang()).toBe('zh-cn');
    expect(document.documentElement.lang).toBe('zh-Hans');
    expect(localStorage.getItem('locale')).toBe('"zh-cn"');
    expect(globalContext()).toMatchObject({ userLang: 'zh-cn', contentLang: 'zh-cn' });
  });

  it('has set the language of requests by the time that pages hear of it', () => {
    const { bus } = setUpApp();
    context();
    const requested: (string | null)[] = [];
    // Reads the stored locale at the very moment of the change. Were it written after the event,
    // each entry would lag one language behind.
    TestBed.inject(TranslateService).onLangChange.subscribe(() =>
      requested.push(localStorage.getItem('locale')),
    );
    for (const language of ['zh', 'en', 'zh']) bus.next('language', language);
    expect(requested).toEqual(['"zh"', '"en"', '"zh"']);
  });
});
