/*
 * Checks which addresses `partnerPath` moves into a partner's flow and which it leaves alone,
 * answering null, with two sample flows in place of the real list.
 */
import type { SignInFlow } from '../flows';
import { partnerPath } from './flow-path';

/**
 * `partnerPath` reads only the type and the pages, so this is here to satisfy the interface.
 */
const load: SignInFlow['load'] = () => Promise.resolve([]);
const FLOWS: SignInFlow[] = [
  { type: 'quadrell', load, pages: ['register', 'reset'] },
  { type: 'olvane', load, pages: [] },
];

// "olvane" has no pages, so its registration address falls back to the flow's first page.
it.each([
  ['auth/login/brand/12', 'quadrell', 'auth/login/brand/12/quadrell'],
  ['auth/login/group/7/register', 'quadrell', 'auth/login/group/7/quadrell/register'],
  ['auth/login/brand/12/register', 'olvane', 'auth/login/brand/12/olvane'],
  ['auth/login/brand/12/fill', 'quadrell', null],
  ['auth/login/brand/12/changeEmail', 'quadrell', null],
  ['auth/login/brand/12/forgetPassword', 'quadrell', null],
  ['auth/login/brand/12', 'tessaly', null],
  ['auth/login/brand/12', 'unheard-of', null],
  ['auth/login/brand/12', undefined, null],
])('%s belongs for "%s" to %s', (path, type, expected) => {
  expect(partnerPath(path.split('/'), type, FLOWS)).toBe(expected);
});
