/*
 * Hands a map of style variables to the token service, which sets them on the document element, so
 * they reach beyond this page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BasePage } from '../../ui/base-page';
import { type CssMap, ThemeTokenService } from './theme-token.service';

/** Stands under a tool that tries design tokens out. */
@Component({
  selector: 'app-tokens-page',
  template: ` <main><p>tokens-page works!</p></main> `,
  styleUrl: '../tool-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TokensPageComponent extends BasePage {
  private readonly themeTokenService = inject(ThemeTokenService);

  /**
   * Names come without dashes: "shade" sets --shade.
   */
  handleCssVars(map: CssMap): void {
    this.themeTokenService.setCssVars(map);
  }
}
