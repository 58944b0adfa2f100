/*
 * Renders a heading that folds a block of HTML open and shut. The native details element keeps the
 * open state, so the class holds nothing but its two inputs, and the styles turn the arrow by the
 * element's open attribute.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TrustHtmlPipe } from '../../../shared/member/pipes/trust-html.pipe';
import { IconComponent } from '../../../shared/pictures/icon.component';

/** Terms or instructions under their heading, which opens and closes them. The brand writes them. */
@Component({
  selector: 'app-terms-panel',
  imports: [IconComponent, TrustHtmlPipe],
  template: `
    <details>
      <summary>
        <span class="grow">{{ heading }}</span>
        <app-icon source="mat" name="expand_more" size="24" />
      </summary>
      @if (html) {
        <div class="terms" [innerHTML]="html | trustHtml"></div>
      }
    </details>
  `,
  styles: `
    :host {
      display: block;
      border-top: 1px solid var(--line);
    }

    summary {
      display: flex;
      align-items: center;
      gap: var(--gap);
      min-height: var(--main-button);
      font: var(--type-name);
      cursor: pointer;
      list-style: none;

      &::-webkit-details-marker {
        display: none;
      }
    }

    app-icon {
      color: var(--ink-soft);
      transition: transform var(--quick);

      [open] & {
        transform: rotate(180deg);
      }
    }

    .terms {
      padding-bottom: var(--gap-wide);
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TermsPanelComponent {
  /**
   * The compiler demands a heading wherever the panel is used; the empty string only satisfies the
   * type until the input is bound.
   */
  @Input({ required: true }) heading = '';
  /**
   * Null, undefined and an empty string leave the body out, but the heading still stands and can
   * be toggled.
   */
  @Input() html?: string | null;
}
