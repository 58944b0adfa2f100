/*
 * Shows one sample text in the default font, as a paragraph and as a button, and then once for
 * each entry of `fonts`. A further font needs only a further entry there.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

/**
 * Latin letters with traditional and simplified characters, so a font that lacks one of the
 * scripts shows it.
 */
const SAMPLE = 'HELLO WORLD 漢語 汉语';

/** The default font, and the two that a brand may bring. */
@Component({
  selector: 'app-font-page',
  template: `
    <main>
      <p class="sample">CUSTOM FONT DEMO</p>
      <p>-------------</p>
      <p>Global Default Font</p>
      <p class="sample">{{ sample }}</p>
      <button type="button" class="button secondary">{{ sample }}</button>
      @for (font of fonts; track font) {
        <p>-------------</p>
        <p>font-family: {{ font }};</p>
        <p class="sample" [style.font-family]="font">{{ sample }}</p>
      }
    </main>
  `,
  styleUrls: ['../tool-page.scss', './font-page.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FontPageComponent {
  protected readonly sample = SAMPLE;
  /**
   * References to CSS variables, resolved by the browser. Where a variable is not set, the
   * paragraph inherits the surrounding font.
   */
  protected readonly fonts = ['var(--CF1)', 'var(--CF2)'];
}
