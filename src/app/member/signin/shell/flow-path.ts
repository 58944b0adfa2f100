import { PARTNER_FLOWS, type SignInFlow } from '../flows';

/** These serve the members of every programme. */
const SHARED_PAGES = ['fill', 'changeEmail', 'forgetPassword'];

/**
 * Where an address of the default flow belongs for a programme of that type: "brand/12/register"
 * leads to "brand/12/pentavio/register", or to the flow's sign-in page if it has no registration.
 * Null where the address is right.
 */
export function partnerPath(
  segments: readonly string[],
  type: string | null | undefined,
  flows: readonly SignInFlow[] = PARTNER_FLOWS,
): string | null {
  const flow = flows.find((known) => known.type === type);
  // "brand/12" or "group/7"
  const owner = segments.findIndex((segment) => segment === 'group' || segment === 'brand');
  const page = segments[owner + 2];
  if (!flow || owner < 0 || SHARED_PAGES.includes(page)) return null;
  const kept = flow.pages.filter((known) => known === page);
  return [...segments.slice(0, owner + 2), flow.type, ...kept].join('/');
}
