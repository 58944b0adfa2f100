/*
 * Photographs one part of the page and lets ZXing's WebAssembly reader decode the first barcode in
 * it; with none found, the result is undefined.
 */
import { readFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import type { Locator } from 'playwright-core';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

/** What a scanner reads from this part of the screen. */
export async function scanned(part: Locator): Promise<string | undefined> {
  const wasm = fileURLToPath(import.meta.resolve('zxing-wasm/reader/zxing_reader.wasm'));
  // The copy has a buffer of its own with exactly the file's bytes, while a Node Buffer may share
  // a larger one.
  const { buffer: wasmBinary } = new Uint8Array(await readFile(wasm));
  prepareZXingModule({ overrides: { wasmBinary } });
  const [code] = await readBarcodes(new Uint8Array(await part.screenshot()));
  return code?.text;
}
