// Loaded on first use: few values are stored compressed.
import LZUTF8 from 'lzutf8';

const ENCODING = 'StorageBinaryString';

/** Rejects with the compressor's message. */
export function compress(text: string): Promise<string> {
  return new Promise((resolve, reject) => {
    const options = { outputEncoding: ENCODING, useWebWorker: false } as const;
    LZUTF8.compressAsync(text, options, (result: string, error?: Error) =>
      error ? reject(error.message) : resolve(result),
    );
  });
}

/** Null for anything that `compress` did not write. */
export function decompress(text: string): Promise<string | null> {
  return new Promise((resolve) => {
    const options = { inputEncoding: ENCODING, useWebWorker: false } as const;
    LZUTF8.decompressAsync(text, options, (result: string, error?: Error) =>
      resolve(error ? null : result),
    );
  });
}
