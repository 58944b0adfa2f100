/** What the search bar asks for. One search has one criterion. */
export interface StoreSearch {
  type: 'keyword' | 'postal' | 'region' | 'useCurrentLocation';
  /** The typed text, or the postal code. */
  keyword?: string | null;
  useCurrentLocation: boolean;
  /** The position of the chosen region, if it has one. */
  lat?: number | null;
  lng?: number | null;
}
