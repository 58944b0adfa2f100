/** How the browser came to load this document: by an address, a reload, or a step in its history. */
export function typeOfLoad(): NavigationTimingType | undefined {
  const [load] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return load?.type;
}

/** The language that the address names. Any other word might be a member of every record. */
export function namedLanguage(): string | null {
  const named = new URLSearchParams(location.search).get('locale');
  return named && /^[a-z]{2,3}([-_][a-z\d]{2,8})*$/i.test(named) ? named : null;
}

/**
 * Of the language that the address names and the stored one, that which the guest wants. A reload
 * and Back may lead to a link that is older than the guest's choice.
 */
export function wantedLanguage(named: string | null, stored: string | null): string | null {
  const isOlder = ['reload', 'back_forward'].includes(typeOfLoad() ?? '');
  return isOlder ? stored || named : named || stored;
}
