import type { InitDocument, Json } from './records.ts';
import { programmes } from './seeds/programmes.ts';
import type { World } from './world.ts';

/** The init document for the host that a request has named. */
export function initOf({ init }: World, address: string): InitDocument {
  const [name] = new URL(address).hostname.split('.');
  const changes = Object.entries(programmes[name] ?? {}).map(([member, change]) => [
    member,
    { ...(init.context[member] as Json), ...change },
  ]);
  return { ...init, context: { ...init.context, ...Object.fromEntries(changes) } };
}
