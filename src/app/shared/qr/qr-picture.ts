import { encode } from 'uqr';

export type QrLevel = 'L' | 'M' | 'Q' | 'H';

/** The blank border, in squares. */
const QUIET_ZONE = 4;

/** The code as a PNG data address, at least `width` pixels wide. Black on white for every brand. */
export function drawQrCode(value: string, level: QrLevel, width: number): string {
  const { data, size } = encode(value, { ecc: level, border: QUIET_ZONE });
  // Whole pixels for each square keep the edges sharp.
  const square = Math.ceil(width / size);
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = size * square;
  const pen = canvas.getContext('2d');
  if (!pen) return '';

  data.forEach((row, y) =>
    row.forEach((dark, x) => {
      pen.fillStyle = dark ? 'black' : 'white';
      pen.fillRect(x * square, y * square, square, square);
    }),
  );
  return canvas.toDataURL('image/png');
}

/** The bytes of a PNG data address. At once, because a copy must begin within the user's tap. */
export function pngOf(dataAddress: string): Blob {
  const text = atob(dataAddress.slice(dataAddress.indexOf(',') + 1));
  return new Blob([Uint8Array.from(text, (sign) => sign.charCodeAt(0))], { type: 'image/png' });
}
