/** Finds the text that can be read on a coloured mark. Colours are written "#rrggbb". */
export class ContrastColorHelper {
  /** White or black. A colour that cannot be read gets black. */
  static calculateContrastColor(color: string): '#ffffff' | '#000000' {
    const [red, green, blue] = ContrastColorHelper.hexToRgb(color);
    const luminance = ContrastColorHelper.calculateRelativeLuminance(red, green, blue);
    return luminance < 0.5 ? '#ffffff' : '#000000';
  }

  static hexToRgb(color: string): [red: number, green: number, blue: number] {
    const channel = (start: number) => parseInt(color.slice(start, start + 2), 16);
    return [channel(1), channel(3), channel(5)];
  }

  /** 0 for black to 1 for white. */
  static calculateRelativeLuminance(red: number, green: number, blue: number): number {
    return (0.2126 * red + 0.7152 * green + 0.0722 * blue) / 255;
  }
}
