/** From the link on a table's sticker to the menu of that table. */
import { type Id, sameId } from '../../../../model/id';
import { trustedTableUrl } from './table-code';

export interface Table {
  storeId: Id;
  spot?: Id | null;
  key?: string | null;
}

/** What the ordering service knows of a table link. */
export interface TableLinkAnswer {
  params?: { store?: Id; brand?: Id; spot?: Id; key?: string } | null;
  redirect?: string;
  target?: string;
  path?: string;
}

/** The address of a table's menu. The page's own query goes along, but for its old table. */
export function tableAddress({ storeId, spot, key }: Table, pageQuery = location.search): string {
  const own = [...new URLSearchParams(pageQuery)].filter(
    ([name]) => !['spot', 'key'].includes(name),
  );
  const pairs = [['spot', spot ?? ''], ['key', key ?? ''], ...own];
  const query = pairs.map((pair) => pair.map(encodeURIComponent).join('=')).join('&');
  return `/order/store/${encodeURIComponent(storeId)}/mode/byod?${query}`;
}

/** Where to ask what a scanned link stands for; null for a link that is not the service's. */
export function tableLinkRequest(link: string, domains: readonly string[]): string | null {
  const url = trustedTableUrl(link, domains);
  if (!url) return null;
  url.search += `${url.search ? '&' : ''}${link.includes('/qr?') ? 'debug=true' : 'format=json'}`;
  return url.href;
}

/** The table that the answer names; null when it is another brand's, or something is missing. */
export function tableOfAnswer(answer: TableLinkAnswer | null, brandId?: Id | null): Table | null {
  const path = answer?.redirect || answer?.target || answer?.path || '';
  const inPath = (pattern: RegExp) => pattern.exec(path)?.[1];
  const {
    store = inPath(/store\/(\d+)/) ?? inPath(/storeId=\/?(\d+)/),
    brand = inPath(/brand\/(\d+)/) ?? inPath(/brandId=\/?(\d+)/),
    spot = decoded(inPath(/spot\/([^/]+)/)),
    key = decoded(inPath(/key\/([^?/]+)/)),
  } = withoutBlanks(answer?.params);

  if (brand && !sameId(brand, brandId)) return null;
  return store && /^\d+$/.test(String(store)) && spot && key ? { storeId: store, spot, key } : null;
}

function withoutBlanks<T extends object>(record: T | null | undefined): Partial<T> {
  return Object.fromEntries(
    Object.entries(record ?? {}).filter(([, value]) => value),
  ) as Partial<T>;
}

/** A segment of a path is encoded already, and would otherwise be encoded twice. */
function decoded(segment: string | undefined): string | undefined {
  try {
    return segment && decodeURIComponent(segment);
  } catch {
    return segment;
  }
}
