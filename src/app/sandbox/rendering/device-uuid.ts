import { v4 } from 'uuid';

/** The same id for the same browser on the same device, as far as its properties tell them apart. */
export function deviceUuid(): string {
  const { userAgent, language, hardwareConcurrency, maxTouchPoints } = navigator;
  const { width, height, colorDepth } = screen;
  const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
  const browser = [userAgent, language, hardwareConcurrency, maxTouchPoints];
  const properties = [...browser, width, height, colorDepth, timeZone].join('|');

  // With `v5`, which is made for this, every guest would load a hash function for this page alone.
  const random = new Uint8Array(16);
  [...properties].forEach((letter, index) => {
    const place = index % random.length;
    random[place] = random[place] * 31 + letter.charCodeAt(0);
  });
  return v4({ random });
}
