/** Where the app goes on after its installation. The menu page notes it, and need not load the dialog. */
export class MenuLocation {
  /** The address of the menu page that was shown last. */
  static menuLocationUrl = '';

  static setMenuLocationUrl(address: string): void {
    MenuLocation.menuLocationUrl = address;
  }
}
