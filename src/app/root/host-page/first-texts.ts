/** Whether an address leads to a store's menu, the page on which most visits begin. */
export function opensMenu(address: string): boolean {
  return /^\/order\/store\/[^/]+\/mode\//.test(address);
}

/** The languages of the screens. */
export const LANGUAGES = ['en', 'id', 'ms', 'th', 'zh', 'zh-cn'] as const;

/** Where the texts of a language lie: all of them, or those of the menu page alone. */
export function tableAddress(language: string, forMenu: boolean): string {
  // A link may name any other language, and its guest then reads English.
  const spoken = LANGUAGES.find((name) => name === language) ?? 'en';
  return `./assets/i18n/${forMenu ? 'menu/' : ''}${spoken}.json`;
}
