import { sameId } from '../../../model/id';
import type { Badge } from '../../../model/menu/badge';
import type { Store } from '../../../model/store/store';

/** The marks by which the directory tells this store from the others, in the order sent. */
export function directoryTags(store: Pick<Store, 'id' | 'badges'>): Badge[] {
  return (store.badges ?? []).filter(
    ({ type, tagStoreIds }) =>
      type === 'directory' && tagStoreIds?.some((id) => sameId(id, store.id)),
  );
}
