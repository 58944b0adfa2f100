import type { InitDocument, Json } from './records.ts';
import { programmes } from './seeds/programmes.ts';
import type { World } from './world.ts';

/** The init document for the host, and the country or brand, that a request has named. */
export function initOf(world: World, address: string): InitDocument {
  const { hostname, searchParams: query } = new URL(address);
  const [name] = hostname.split('.');
  const brands = world.editions.filter(({ host }) => host === name);
  const brand =
    brands.find(
      ({ id, country }) => country === query.get('country') || id === Number(query.get('brandId')),
    ) ?? brands[0];
  const init = brand?.init ?? world.init;
  const changes = Object.entries(programmes[brand?.programme ?? name] ?? {}).map(
    ([member, change]) => [member, { ...(init.context[member] as Json), ...change }],
  );
  return { ...init, context: { ...init.context, ...Object.fromEntries(changes) } };
}
