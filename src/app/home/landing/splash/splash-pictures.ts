/** A record whose theme for landing pages can hold lists of pictures. */
interface Themed {
  themes?: Record<string, unknown> | null;
  images?: Record<string, { url?: string } | undefined> | null;
}

type MaybeThemed = Themed | null | undefined;

/** The first picture of a list in the record's theme. */
export function themePicture(record: MaybeThemed, name: 'logo' | 'welcome'): string | undefined {
  const theme: Record<string, { url?: string }[] | undefined> = Object(record?.themes?.['byod']);
  return theme[name]?.[0]?.url;
}

/** The first logo found; a record's theme comes before its own pictures. */
export function logoOf(...records: MaybeThemed[]): string | undefined {
  return records
    .flatMap((record) => [themePicture(record, 'logo'), record?.images?.['logo']?.url])
    .find(Boolean);
}
