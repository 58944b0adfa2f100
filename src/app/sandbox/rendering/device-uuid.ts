import { v5 } from 'uuid';

/** The same id for the same browser on the same device, as far as its properties tell them apart. */
export function deviceUuid(): string {
  const { userAgent, language, hardwareConcurrency, maxTouchPoints } = navigator;
  const { width, height, colorDepth } = screen;
  const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
  const browser = [userAgent, language, hardwareConcurrency, maxTouchPoints];
  return v5([...browser, width, height, colorDepth, timeZone].join('|'), v5.URL);
}
