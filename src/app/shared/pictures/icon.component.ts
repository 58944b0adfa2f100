import { ChangeDetectionStrategy, Component, Input, numberAttribute } from '@angular/core';
import { globalContext } from '../../util/tessaly';
import { brandSymbols } from './brand-symbols';
import { GLYPHS } from './glyphs';
import { SafeHtmlIconPipe } from './safe-html-icon.pipe';

const SPRITE = 'assets/icons/sprites.svg';

/** An icon from the icon font or from the sprite. It is decoration: its control carries the label. */
@Component({
  selector: 'app-icon',
  imports: [SafeHtmlIconPipe],
  template: `
    @if (name) {
      @if (source === 'mat') {
        <span translate="no" [class]="matClass" [style.font-size]="fontsize">{{ matContent }}</span>
      } @else {
        <svg [style.font-size]="fontsize" [innerHTML]="getInnerhtml(name) | safeHtmlIcon" />
      }
    }
  `,
  styleUrl: './icon.component.scss',
  host: { 'aria-hidden': 'true', '[style.height]': 'height' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconComponent {
  /** The name of a ligature of the font, or of a symbol of the sprite. */
  @Input() name?: string | null;
  /** "mat" for the icon font; anything else for the sprite. */
  @Input() source = 'custom';
  /** In pixels; without it the icon is as large as the text around it. */
  @Input({ transform: numberAttribute }) size?: number;
  /** A variant of the font, such as "outlined". */
  @Input() var?: string;

  get fontsize(): string {
    return this.size ? `${this.size}px` : 'inherit';
  }

  get height(): string {
    return this.fontsize;
  }

  get matClass(): string {
    return this.var ? `material-icons-${this.var}` : 'material-icons';
  }

  get matContent(): string {
    const name = this.name ?? '';
    return GLYPHS.get(name) ?? name;
  }

  /** The markup that draws a symbol: the brand's replacement, else the sprite's. */
  getInnerhtml(name: string): string {
    const symbol = this.getOverwriteSvg(name);
    const id = name.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
    return `<use xlink:href="${symbol ? '' : SPRITE}#${id}">${symbol?.outerHTML ?? ''}</use>`;
  }

  /** The brand's replacement for a symbol of the sprite. */
  getOverwriteSvg(name: string): SVGSymbolElement | undefined {
    const markup = globalContext().config?.data?.localAssetsOverwrite?.spritesSvg;
    return markup && name ? brandSymbols(markup).find(({ id }) => id === name) : undefined;
  }
}
