/** Stands alone in the selection while no tag filter is on. */
export const ALL_TAG = 'All';

/** The selection after a tap on a tag. */
export function toggleTag(selection: readonly string[], name: string): string[] {
  if (name === ALL_TAG) return [ALL_TAG];
  const others = selection.filter((tag) => tag !== ALL_TAG && tag !== name);
  if (!selection.includes(name)) return [...others, name];
  return others.length ? others : [ALL_TAG];
}
