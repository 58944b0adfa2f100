import type { StoreSearch } from './store-search';

/** The keys of what a list is sorted by after a search. */
export const SORTED_BY: Record<StoreSearch['type'], string> = {
  useCurrentLocation: 'directory.components.takeaway.current-location',
  region: 'directory.components.takeaway.province-city',
  postal: 'directory.components.takeaway.postal-zip-code',
  keyword: 'directory.components.takeaway.search-result',
};
