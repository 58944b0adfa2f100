/**
 * The records that hold one language only: `name` is then in that of the request. Asked for "multi",
 * they hold them all.
 */
export function inLanguage<T>(value: T, locale = 'en'): T {
  if (locale === 'multi') return value;
  if (Array.isArray(value)) return value.map((one) => inLanguage(one, locale)) as T;
  if (typeof value !== 'object' || value === null) return value;
  const members = Object.entries(value)
    .filter(([name]) => !isTranslation(value, name))
    .map(([name, own]) => [
      name,
      Reflect.get(value, `${name}_${locale}`) || inLanguage(own, locale),
    ]);
  return Object.fromEntries(members) as T;
}

function isTranslation(record: object, name: string): boolean {
  const [, original] = /^(.+)_(zh|zh-cn|th|id|ms)$/.exec(name) ?? [];
  return !!original && original in record;
}
