/*
 * Encodes a link as a QR code, paints it into raw pixels and expects the decoder to return the
 * same text, then expects null for a blank picture of equal size.
 */
import { readFileSync } from 'node:fs';
import { encode } from 'uqr';
import { prepareZXingModule } from 'zxing-wasm/reader';
import { decodeQrCode } from './qr-decoder';

/**
 * Four bytes make a pixel. With side 8 and scale 4, index 36 is pixel 9, at x 1 and y 1, in module
 * 0, 0. The fourth byte, alpha, stays 255.
 */
function draw(modules: boolean[][], scale = 4): ImageData {
  const side = modules.length * scale;
  const data = new Uint8ClampedArray(side * side * 4).map((_, index) => {
    const [x, y] = [(index >> 2) % side, (index >> 2) / side].map((n) => Math.floor(n / scale));
    return index % 4 < 3 && modules[y][x] ? 0 : 255;
  });
  return { data, width: side, height: side, colorSpace: 'srgb' };
}

describe('decodeQrCode', () => {
  it('reads a drawn code, and nothing from an empty picture', async () => {
    const file = readFileSync('node_modules/zxing-wasm/dist/reader/zxing_reader.wasm');
    // Must precede the first decoding. The copy gives a buffer of exactly the file's bytes, as
    // Node's own may be a view into a larger one.
    prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(file).buffer } });

    const link = 'https://order.example/qr?store=5&spot=桌3';
    const { data: modules } = encode(link, { border: 4 });
    expect(await decodeQrCode(draw(modules))).toBe(link);
    expect(await decodeQrCode(draw(modules.map((row) => row.map(() => false))))).toBeNull();
  });
});
