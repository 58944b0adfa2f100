/** Whether an address leads to a store's menu, the page on which most visits begin. */
export function opensMenu(address: string): boolean {
  return /^\/order\/store\/[^/]+\/mode\//.test(address);
}

/** The languages of the screens. */
export const LANGUAGES = ['en', 'id', 'ms', 'th', 'zh', 'zh-cn'] as const;

/** Where the texts of a language lie: all of them, or those of the menu page alone. */
export function tableAddress(language: string, forMenu: boolean): string {
  // A link may name any other: a Hong Kong browser's "zh-HK" reads "zh", and "fr" reads English.
  const wanted = language.toLowerCase();
  const spoken = LANGUAGES.findLast((name) => wanted.startsWith(name)) ?? 'en';
  return `./assets/i18n/${forMenu ? 'menu/' : ''}${spoken}.json`;
}
