import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import { BehaviorSubject, EMPTY, of } from 'rxjs';
import { LiveAccess } from './live-access';
import { LIVE_DOCUMENTS, type LiveClient, type LiveUser } from './live-documents';

const userOf = (uid: string): LiveUser => ({
  uid,
  getIdTokenResult: () =>
    uid === 'gone' ? Promise.reject(new Error('expired')) : Promise.resolve({ claims: { uid } }),
});

describe('LiveAccess', () => {
  /** A project that knows its users by their tokens, and refuses the token "stale". */
  function start(signedIn: string | null = null) {
    const user = new BehaviorSubject(signedIn ? userOf(signedIn) : null);
    const client: LiveClient = {
      user: () => user,
      signIn: async (token = 'anonymous') => {
        if (token === 'stale') throw new Error('refused');
        user.next(userOf(token));
      },
      document: <T extends object>(path: string) => of(path === 'Order/7' ? ({ path } as T) : null),
      query: () => EMPTY,
    };
    setUpApp({
      context: { firestoreConfig: { projectId: 'P' } },
      providers: [{ provide: LIVE_DOCUMENTS, useValue: async () => client }],
    });
    return TestBed.inject(LiveAccess);
  }

  it.each<[string, string | null, string | undefined, boolean, (string | undefined)[]]>([
    ['nobody, anonymously', null, undefined, false, ['anonymous', undefined]],
    ['nobody, with a token', null, 'ann', false, ['ann', undefined]],
    ['somebody else, who stays', 'bob', 'ann', false, ['bob']],
    ['somebody else, by force', 'bob', 'ann', true, ['ann', undefined]],
    ['nobody, with a refused token', null, 'stale', false, []],
  ])('signs in over %s', async (_, signedIn, token, force, expected) => {
    const access = start(signedIn);
    const calls: (string | undefined)[] = [];
    const done = (user?: LiveUser) => calls.push(user?.uid);
    if (token) access.authToken(token, force, done);
    else access.authAnon(done);
    await settle();
    expect(calls).toEqual(expected);
  });

  it("tells a user's claims, unless they cannot be had", async () => {
    const access = start();
    const seen: unknown[] = [];
    for (const uid of ['gone', 'ann']) access.checkUserClaims(userOf(uid), (c) => seen.push(c));
    await settle();
    expect(seen).toEqual([{ uid: 'ann' }]);
  });

  it('reads a single document', async () => {
    const access = start();
    const found = access.getDoc('/order/status/7.json');
    expect(found).toMatchObject({ collection: 'Order', id: '7' });
    expect(await found.get()).toEqual({ path: 'Order/7' });
    expect(await access.getDoc('/order/status/8.json').get()).toBeNull();
  });
});
