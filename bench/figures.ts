export function median(values: number[]): number {
  return values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
}

/** Prints one measured value, with its target or another remark. */
export function printFigure(name: string, value: number, remark = '', unit = 'ms'): void {
  const figure = value.toFixed(value < 20 ? 2 : 0);
  console.log(`  ${name.padEnd(48)}${figure.padStart(8)} ${unit}   ${remark}`.trimEnd());
}
