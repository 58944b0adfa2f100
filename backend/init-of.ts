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
  const changes = programmes[brand?.programme ?? name] ?? {};
  return { ...init, context: layOver(init.context, changes) };
}

/** A copy of the record with the changes, also inside its own records. */
function layOver<T extends Json>(record: T, changes: Json): T {
  const isRecord = (value: unknown) => Object.getPrototypeOf(value ?? '') === Object.prototype;
  const entries = Object.entries(changes).map(([name, change]) => [
    name,
    isRecord(change) ? layOver(Object(record[name]) as Json, change as Json) : change,
  ]);
  return { ...record, ...Object.fromEntries(entries) };
}
