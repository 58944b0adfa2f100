// Loaded on first use: the decoder and its binary are large.
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

// Without this, the library fetches its binary from a public network.
prepareZXingModule({
  overrides: {
    locateFile: (file: string) => new URL(`assets/zxing/${file}`, document.baseURI).href,
  },
});

/** The text of the QR code in the picture, or null when it shows none. */
export async function decodeQrCode(picture: ImageData): Promise<string | null> {
  const [code] = await readBarcodes(picture, { formats: ['QRCode'], maxNumberOfSymbols: 1 });
  return code?.isValid ? code.text : null;
}
