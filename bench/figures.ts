export function median(values: number[]): number {
  return values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
}

/** Prints one measured time, with its target or another remark. */
export function printFigure(name: string, milliseconds: number, remark = ''): void {
  const figure = milliseconds.toFixed(milliseconds < 20 ? 2 : 0);
  console.log(`  ${name.padEnd(48)}${figure.padStart(8)} ms   ${remark}`.trimEnd());
}
