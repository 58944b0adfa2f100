/** A server record's text in a language (`name_zh`), else its default text (`name`), else "". */
export function localized(
  record: object | null | undefined,
  language?: string | null,
  field = 'name',
): string {
  return (language && textOf(record, `${field}_${language}`)) || textOf(record, field);
}

/** A member whose name is only known at run time, as text; "" when there is none. */
export function textOf(record: object | null | undefined, field: string): string {
  return String((record as Record<string, unknown> | null | undefined)?.[field] ?? '');
}

const SCRIPT_TAGS = new Map([
  ['zh', 'zh-Hant'],
  ['zh-cn', 'zh-Hans'],
]);

/** The tag that browsers and outside services know one of our language codes by. */
export function isoLanguage(code: string): string {
  return SCRIPT_TAGS.get(code) ?? code;
}
