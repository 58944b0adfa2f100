interface WithLinks {
  links?: Record<string, { url?: string } | undefined>;
}

/** The address of one of a record's links, such as its terms, over a secure connection. */
export function getTandCUrl(record: WithLinks | null | undefined, key: string): string | undefined {
  const url = record?.links?.[key]?.url;
  return url ? toHttps(url) : undefined;
}

/** A secure page may not load plain addresses; those of a developer's own machine stay. */
export function toHttps(url: string): string {
  return url.includes('localhost') ? url : url.replace(/^http:\/\//, 'https://');
}
