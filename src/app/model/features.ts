/** A brand, store, food court or loyalty programme: each lists what is switched on for it. */
export interface HasFeatures {
  features?: readonly string[];
}

export function listsFeature(owner: HasFeatures | null | undefined, feature: string): boolean {
  return owner?.features?.includes(feature) ?? false;
}
