export interface Pictured {
  images?: Record<string, { url?: string } | undefined> | null;
}

/** Whether the record, or the first of a list, has a picture of that kind or at least a logo. */
export function hasImage(record: Pictured | Pictured[] | null | undefined, key: string): boolean {
  const images = (Array.isArray(record) ? record[0] : record)?.images;
  return !!(images?.[key] ?? images?.['logo']);
}
