import { DestroyRef, DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Params } from '@angular/router';
import type { Subscription } from 'rxjs';
import { globalContext } from '../../util/tessaly';
import { HUES, needsLightText, shadesOf } from './palette';

/** The `colors` of a group, court or brand. */
export interface ThemeColors {
  primary?: string;
  secondary?: string;
  warn?: string;
  bg?: string;
  isDark?: boolean;
}

interface Themed {
  id?: string | number;
  colors?: ThemeColors | null;
}

/** Those of a brand that names none. */
export const DEFAULT_COLORS = {
  bg: '#eb5a4b',
  primary: '#eb5a4b',
  secondary: '#FF4081',
  warn: '#F44336',
};
const LIGHT_TEXT = '255, 255, 255';
const DARK_TEXT = '0, 0, 0';

const PALETTES = [
  { kind: 'primary', letter: 'P', member: 'primary' },
  { kind: 'accent', letter: 'A', member: 'secondary' },
  { kind: 'warn', letter: 'W', member: 'warn' },
] as const;

const TEXT_WORDS: Record<string, string | undefined> = {
  'var(--light-primary-text)': 'white',
  'var(--dark-primary-text)': 'black',
};

/** Publishes the brand's colours as style variables: `--P`, `--P50` to `--P900`, `--PC`, `--PI` and so on. */
@Injectable({ providedIn: 'root' })
export class ThemeColorService {
  private readonly document = inject(DOCUMENT);
  private readonly route = inject(ActivatedRoute);
  private readonly destroyRef = inject(DestroyRef);

  readonly hues = HUES;
  /** The variables that the last theming has set. */
  colorMap: Record<string, string | undefined> = {};
  currentContentId?: string | number;

  private follower?: Subscription;

  constructor() {
    this.setVariable('--light-primary-text', LIGHT_TEXT);
    this.setVariable('--dark-primary-text', DARK_TEXT);
  }

  /** Themes by the record that the page belongs to, now and whenever the query changes. */
  setThemeByContext(): void {
    if (!globalThis.tessaly?.context) return;
    this.follower?.unsubscribe();
    this.follower = this.route.queryParams
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((query) => this.setThemeByContent(themedRecord(query)));
  }

  /** Themes by a group, court or brand, unless it is the one themed last. */
  setThemeByContent(content: Themed | null | undefined): void {
    if (!content) return;
    if (content.id !== undefined && content.id === this.currentContentId) return;
    this.currentContentId = content.id;
    this.setThemeByColors(content.colors?.primary ? content.colors : DEFAULT_COLORS);
  }

  setThemeByColors(colors: ThemeColors | null | undefined): void {
    if (!colors) return;
    this.colorMap = {};
    if (colors.isDark) {
      this.document.body.classList.remove('isLightTheme');
      this.document.body.classList.add('isDarkTheme');
    }
    for (const { kind, member } of PALETTES) {
      this.setPalette(kind, colors[member] ?? DEFAULT_COLORS[member]);
    }
    this.computeVars();
  }

  /** Publishes the short variables from the palettes in `colorMap`. */
  computeVars(): void {
    for (const { kind, letter } of PALETTES) {
      for (const hue of this.hues) {
        const shade = this.colorMap[`--palette-${kind}-${hue}`];
        if (!shade) continue;
        const text = this.colorMap[`--palette-${kind}-contrast-${hue}`] ?? 'white';
        for (const suffix of hue === '500' ? [hue, ''] : [hue]) {
          this.setVariable(`--${letter}${suffix}`, this.rgbToHex(shade));
          this.setVariable(`--${letter}C${suffix}`, TEXT_WORDS[text] ?? this.rgbToHex(text));
        }
      }
      this.computeInk(letter);
    }
  }

  /** As text on white a light colour reads only in its darkest shade. For browsers that can't deepen it. */
  private computeInk(letter: string): void {
    const isLight = this.colorMap[`--${letter}C`] === this.rgbToHex(DARK_TEXT);
    const ink = this.colorMap[`--${letter}${isLight ? '900' : ''}`];
    if (ink) this.setVariable(`--${letter}I`, ink);
  }

  /** "235, 90, 75" gives "#eb5a4b"; a colour word stays as it is. */
  rgbToHex(text: string): string {
    const parts = text.split(',');
    if (parts.length === 1) return text;
    const digits = parts.slice(0, 3).map((part) => this.componentToHex(parseInt(part, 10)));
    return `#${digits.join('')}`;
  }

  componentToHex(channel: number): string {
    return channel.toString(16).padStart(2, '0');
  }

  private setPalette(kind: string, color: string): void {
    for (const [hue, shade] of shadesOf(color)) {
      const text = needsLightText(shade) ? LIGHT_TEXT : DARK_TEXT;
      this.setVariable(`--palette-${kind}-${hue}`, shade.join(', '));
      this.setVariable(`--palette-${kind}-contrast-${hue}`, text);
    }
  }

  private setVariable(name: string, value: string): void {
    this.colorMap[name] = value;
    this.document.documentElement.style.setProperty(name, value);
  }
}

function themedRecord(query: Params): Themed | null | undefined {
  const { group, court, brand } = globalContext();
  if (query['groupId']) return group;
  if (query['courtId']) return court;
  return court ?? brand ?? group;
}
