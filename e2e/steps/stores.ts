/** What a guest does to find a store. */
import type { Locator } from 'playwright-core';
import { encode } from 'uqr';
import { shellOf } from '../harness/shell.ts';
import type { Visit } from '../harness/visit.ts';
import { modeBar } from './menu.ts';

/** From the menu, by the place in its bar. */
export async function openDirectory(visit: Visit): Promise<void> {
  await modeBar(visit).locator('.place').getByRole('button').click();
}

export const storeCards = ({ page }: Visit): Locator => page.locator('app-store-card');

export const storeNames = (visit: Visit): Promise<string[]> =>
  storeCards(visit).getByRole('heading').allInnerTexts();

export async function searchStores({ page }: Visit, text: string): Promise<void> {
  const field = page.getByPlaceholder('District or store');
  await field.fill(text);
  await field.press('Enter');
}

/** Puts a code, or a blank sheet, before the device's camera, which it fills from the next page on. */
export async function showToCamera(visit: Visit, text?: string): Promise<void> {
  const seen = text ? { hasContent: true, content: text } : new Promise(() => undefined);
  shellOf(visit)?.answer('barcodeScanner.startScan', () => seen);
  await visit.page.addInitScript(
    (rows) => {
      // WebKit forgets what is written on the one instance.
      MediaDevices.prototype.getUserMedia = () => {
        const canvas = document.createElement('canvas');
        Object.assign(canvas, { width: 640, height: 480 });
        const sheet = canvas.getContext('2d')!;
        const draw = () => {
          sheet.fillStyle = 'white';
          sheet.fillRect(0, 0, 640, 480);
          sheet.fillStyle = 'black';
          rows.forEach((row, y) =>
            row.forEach((isDark, x) => isDark && sheet.fillRect(250 + x * 4, 170 + y * 4, 4, 4)),
          );
        };
        // A stream has a picture only when something is drawn.
        setInterval(draw, 50);
        return Promise.resolve(canvas.captureStream());
      };
    },
    text ? encode(text, { border: 0 }).data : [],
  );
}
