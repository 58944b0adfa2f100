/** While local storage holds this key, logging stays on. */
const LOG_KEY = 'enableLog';

/** The console's own function, held while logging is off. */
let keptLog: typeof console.log | undefined;

export function disableLog(): void {
  keptLog ??= console.log;
  console.log = () => undefined;
  localStorage.removeItem(LOG_KEY);
}

export function enableLog(): void {
  console.log = keptLog ?? console.log;
  keptLog = undefined;
  localStorage.setItem(LOG_KEY, 'true');
}

/** Switches logging off unless somebody asked for it. */
export function checkLog(): void {
  if (localStorage.getItem(LOG_KEY) === null) disableLog();
}
