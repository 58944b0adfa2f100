import { signal } from '@angular/core';

const symbols = signal<SVGSymbolElement[]>([]);
let cleaned: string | undefined;

/**
 * The brand's own symbols, cleaned and parsed once for all icons. Few brands have any, so what cleans
 * them is fetched on use; icons that have asked are drawn again when it has come.
 */
export function brandSymbols(markup: string): SVGSymbolElement[] {
  if (cleaned !== markup) void clean((cleaned = markup));
  return symbols();
}

async function clean(markup: string): Promise<void> {
  try {
    const { cleanSvg } = await import('../../util/page/clean-html');
    symbols.set(Array.from(cleanSvg(markup)?.querySelectorAll('symbol') ?? []));
  } catch {
    // Without a connection the next icon asks again.
    cleaned = undefined;
  }
}
