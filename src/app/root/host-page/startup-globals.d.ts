/** What the start-up script puts on the window. Pages without that script (tests) have none of it. */
interface Window {
  /** The tag manager's data layer. Its `push` is guarded: see `analytics-guard.ts`. */
  dataLayer?: unknown[];
  /** What has been asked for ahead of the application; see `early-requests.ts`. */
  earlyAnswers?: Map<string, Promise<import('./early-requests').EarlyAnswer>>;
  /** The page's address before the router first changed it. */
  loadedAddress?: string;
  /** Ends, in a wallet's mini program, when the script of its bridge has come or failed. */
  walletBridge?: Promise<unknown>;
  /** Pushes a command onto the data layer. */
  gtag?: (...command: unknown[]) => void;
  /** Follows the loaded init document: leaves "/" for the brand's home, or applies its styles. */
  tessalyInit?: (appHome?: string) => void;
  dismissPreLoader?: () => void;
  /** Switches `console.log` on, for later visits too. */
  enableLog?: () => void;
  disableLog?: () => void;
  /** Switches `console.log` off unless somebody asked for it with `enableLog`. */
  checkLog?: () => void;
  /** Starts the brand's Facebook pixel. */
  delayInit?: () => void;
  initFBA?: (pixelId?: string | number) => void;
  addStyle?: (css: string) => void;
  loadSheet?: (address: string) => void;
}
