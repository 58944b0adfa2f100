import type { Type } from '@angular/core';
import type { Routes } from '@angular/router';

/** How the members of one kind of loyalty back end sign in. */
export interface SignInFlow {
  /** The `type` of the loyalty programme, and the path of the flow. */
  type: string;
  load: () => Promise<Type<unknown> | Routes>;
  /** The pages that it has beside its sign-in page. */
  pages: ('register' | 'reset')[];
}

/** Programmes of any other type sign in through the default flow. */
export const DEFAULT_FLOW = 'tessaly';

/** The partners' flows, in the order in which the router tries them. */
export const PARTNER_FLOWS: SignInFlow[] = [
  {
    type: 'pentavio',
    load: () => import('../partners/pentavio/pentavio.module').then((file) => file.PentavioModule),
    pages: ['register', 'reset'],
  },
  {
    type: 'quadrell',
    load: () => import('../partners/quadrell/quadrell.module').then((file) => file.QuadrellModule),
    pages: ['register', 'reset'],
  },
  {
    type: 'olvane',
    load: () =>
      import('../partners/member-id/olvane-login.module').then((file) => file.OlvaneLoginModule),
    pages: [],
  },
  {
    type: 'vistrelle',
    load: () =>
      import('../partners/vistrelle/vistrelle.module').then((file) => file.VistrelleModule),
    pages: ['register'],
  },
];
