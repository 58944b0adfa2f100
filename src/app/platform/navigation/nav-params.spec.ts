/*
 * Pins down the order in which page parameters are looked up, by giving each letter a value in
 * several sources and expecting the first usable one.
 */
import { visit } from '@test/fakes/browser-history';
import { NavParams } from './nav-params';

describe('NavParams', () => {
  it('looks in the input, the route, its parent, the query, the fragment and the history', async () => {
    const routes = [{ path: 'p/:c', children: [{ path: ':b', children: [] }] }];
    const { router } = await visit('/p/parent/route?b=q&c=q&d=query#d=f&e=fragment', { routes });
    history.replaceState({ e: 'state', f: 'state', g: 0 }, '');
    const params = new NavParams();
    params.route = router.routerState.root.children[0].children[0];
    params.input = { a: 'input', b: 0, g: '' };

    // For g, `get` passes over the empty input and ends at the state's 0.
    expect([...'abcdefgh'].map((name) => params.get(name))).toEqual([
      ...['input', 'route', 'parent', 'query', 'fragment', 'state'],
      ...[0, undefined],
    ]);
    // Here only null and undefined are passed over, so b stays 0 and g stays empty, while c and d,
    // found only in the address, are undefined.
    expect([...'abcdefgh'].map((name) => params.handedOver(name))).toEqual([
      ...['input', 0, undefined, undefined, 'state', 'state', ''],
      undefined,
    ]);
  });

  it('reads its own records when there is no route', () => {
    const params = new NavParams();
    params.set({ a: 'path' });
    params.querys = { a: 'query', b: 'query' };
    expect([params.get('a'), params.get('b')]).toEqual(['path', 'query']);
  });
});
