/* Readers of links from outside. Every value that they answer has been decoded once. */
import type { OrderMode } from '../../../model/order/order-mode';

/** The members of a link's query, and the place that it names in its query or in its path. */
export type LinkParams = Partial<Record<'spot' | 'key' | 'store' | 'brand', string>> & {
  mode?: OrderMode;
} & Record<string, string | undefined>;

export type LinkQuery = Record<string, string | boolean | undefined>;

const FLAGS = new Map([
  ['true', true],
  ['false', false],
]);

export function parseUrlParams(link: string | null | undefined): LinkParams | undefined {
  if (!link) return undefined;
  // In a query, as in the browser's address bar, "+" stands for a blank.
  const query = Object.fromEntries(pairsOf(queryOf(link).replaceAll('+', ' ')));
  const lookUp = (name: string) => {
    const [, inPath, inQuery] = new RegExp(`${name}/([^/?]+)|[?&]${name}=([^&]+)`).exec(link) ?? [];
    return inPath ?? inQuery;
  };
  const params = {
    ...query,
    mode: query['mode'] || lookUp('mode'),
    spot: query['spot'] || lookUp('spot'),
    key: query['key'] || lookUp('key'),
    store: query['storeId'] || lookUp('store'),
    brand: query['brandId'] || lookUp('brand') || lookUp('bId'),
  };
  return Object.fromEntries(
    Object.entries(params).flatMap(([name, value]) => (value ? [[name, decode(value)]] : [])),
  );
}

/** The query of an app link, and the further parameters that its `toappparams` carry in Base64. */
export function readAppLink(link: string): { query: LinkQuery; extra: LinkQuery } {
  const query = readQuery(queryOf(decode(link)));
  if (!query['toappparams']) return { query, extra: {} };
  const toappparams = decode(fromBase64(String(query['toappparams'])));
  return { query: { ...query, toappparams }, extra: readQuery(toappparams) };
}

/** Percent-decodes a text. One that is not well encoded stays as it is. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

function fromBase64(text: string): string {
  try {
    return atob(text);
  } catch {
    return text;
  }
}

function readQuery(text: string): LinkQuery {
  return Object.fromEntries(
    pairsOf(text).map(([name, value]) => [name, FLAGS.get(value) ?? value]),
  );
}

function queryOf(link: string): string {
  return link.split('?').slice(1).join('?');
}

function pairsOf(query: string): [name: string, value: string][] {
  return query.split('&').flatMap((part): [string, string][] => {
    const [name, ...value] = part.split('=');
    return value.length ? [[name, value.join('=')]] : [];
  });
}
