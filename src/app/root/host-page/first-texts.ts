/** Whether an address leads to a store's menu, the page on which most visits begin. */
export function opensMenu(address: string): boolean {
  return /^\/order\/store\/[^/]+\/mode\//.test(address);
}

/** Where the texts of a language lie: all of them, or those of the menu page alone. */
export function tableAddress(language: string, forMenu: boolean): string {
  return `./assets/i18n/${forMenu ? 'menu/' : ''}${encodeURIComponent(language)}.json`;
}
