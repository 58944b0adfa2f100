import { attempt } from './attempt';

/** While local storage holds this key, logging stays on. A browser may refuse that storage. */
const LOG_KEY = 'enableLog';

/** The console's own function, held while logging is off. */
let keptLog: typeof console.log | undefined;

export function disableLog(): void {
  keptLog ??= console.log;
  console.log = () => undefined;
  attempt(() => localStorage.removeItem(LOG_KEY));
}

export function enableLog(): void {
  console.log = keptLog ?? console.log;
  keptLog = undefined;
  attempt(() => localStorage.setItem(LOG_KEY, 'true'));
}

/** Switches logging off unless somebody asked for it. */
export function checkLog(): void {
  if (attempt(() => localStorage.getItem(LOG_KEY)) == null) disableLog();
}
