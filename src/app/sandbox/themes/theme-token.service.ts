import { Injectable } from '@angular/core';

/** A style variable, named without its leading "--". */
export interface ThemeToken {
  name: string;
  value: unknown;
}

export type CssMap = Record<string, unknown>;

/** Puts design tokens on the page as style variables, until it is loaded again. */
@Injectable({ providedIn: 'root' })
export class ThemeTokenService {
  tokens: ThemeToken[] = [];

  setTokens(tokens: ThemeToken[]): void {
    this.tokens = tokens;
    this.setCssVars(this.tokens2CssMap(tokens));
  }

  /** Of two tokens with one name the later wins. */
  tokens2CssMap(tokens: readonly ThemeToken[]): CssMap {
    return Object.fromEntries(tokens.map(({ name, value }) => [name, value]));
  }

  setCssVars(map: CssMap): void {
    const { style } = document.documentElement;
    for (const [name, value] of Object.entries(map)) style.setProperty(`--${name}`, String(value));
  }

  /** Lets another window of our own try variables out. One of a stranger could disguise the page. */
  listenTestCss(): void {
    console.log('listening test css!');
    window.addEventListener('message', ({ data, origin }: MessageEvent<{ cssmap?: CssMap }>) => {
      if (origin === location.origin && data?.cssmap) this.setCssVars(data.cssmap);
    });
  }
}
