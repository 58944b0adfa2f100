import type { Store } from '../../model/store/store';
import { directoryTags } from '../cards/tags/directory-tags';

/**
 * A page of stores, with null for each that is not listed: online shops, and in a campaign all that
 * it has not marked, or that an earlier page has `shown`.
 */
export function listedStores(
  page: readonly Store[],
  shown: readonly Store[],
  isCampaign: boolean,
): (Store | null)[] {
  const known = new Set(shown.map(({ id }) => String(id)));
  return page.map((store) => {
    if (store.extra?.['isEShop']) return null;
    if (!isCampaign) return store;
    const id = String(store.id);
    if (known.has(id) || !directoryTags(store).length) return null;
    known.add(id);
    return store;
  });
}
