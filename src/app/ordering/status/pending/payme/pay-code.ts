import { encode } from 'uqr';

/** A code's squares, in the form in which PayMe's drawing script reads them. */
export interface PayCode {
  getModuleCount(): number;
  isDark(row: number, column: number): boolean;
}

declare global {
  interface Window {
    /** Defined by `assets/paycode.js`. The margin is in pixels. */
    drawPayCode?(
      code: PayCode,
      canvas: HTMLCanvasElement,
      margin: number,
      logo: HTMLImageElement,
      consumer: boolean,
    ): void;
  }
}

const SMALLEST_VERSION = 3;
const LARGEST_VERSION = 40;
/** How many bytes the versions from 3 to 15 hold at level Q. PayMe uses none between 15 and 40. */
const CAPACITIES = [32, 46, 60, 74, 86, 108, 130, 151, 177, 203, 241, 258, 292];

export function payCodeOf(text: string): PayCode {
  const fitting = CAPACITIES.findIndex((capacity) => text.length <= capacity);
  const minVersion = fitting < 0 ? LARGEST_VERSION : SMALLEST_VERSION + fitting;
  const bytes = [...new TextEncoder().encode(text)];
  const { data, size } = encode(bytes, { ecc: 'Q', minVersion, border: 0 });
  return { getModuleCount: () => size, isDark: (row, column) => data[row][column] };
}
