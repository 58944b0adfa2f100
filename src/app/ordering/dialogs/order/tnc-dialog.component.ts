/*
 * Picks one of two ways to show a text: in an iframe when there is an address for it, or as HTML
 * inside the dialog when the agreement carries its own body. `frameAddress` makes that choice from
 * the input, and the template falls back to the body when it is undefined. The footer depends on
 * three flags, of which `hideFooter` outweighs the others. The header's close button and the
 * confirm button both end in `opening.close()`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { Agreement } from '../../../model/member/agreement';
import { CheckFieldComponent } from '../../../shared/forms/check-field.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { SafeHtmlPipe } from '../../../ui/pipes/safe-html.pipe';
import { SanitizePipe } from '../../../ui/pipes/sanitize.pipe';
import { injectOpening } from '../base/dialog-opening';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';

interface TncInput {
  tncUrl: string;
  /** Shown in place of the page at `tncUrl`. */
  agreement: Pick<Agreement, 'title' | 'body' | 'mime' | 'url'>;
  /** There is nothing to confirm. */
  isFAQ: boolean;
  /**
   * Adds the marketing checkbox, and brings up the footer even for an FAQ, which has no confirm
   * button.
   */
  needToAgreeMarketing: boolean;
  /**
   * Wins over the other flags: when true, neither the checkbox nor the confirm button is drawn.
   */
  hideFooter: boolean;
  /** Who would send the marketing. */
  textParams: string;
}

/** Shows a page of terms, or an agreement, for reading. It answers nothing. */
@Component({
  selector: 'app-tnc-dialog',
  imports: [CheckFieldComponent, DialogFrameComponent, SafeHtmlPipe, SanitizePipe, TranslatePipe],
  hostDirectives: [UsesPatterns],
  template: `
    @let label = 'byod.dialogs.tnc-dialog.label' | translate;
    <app-dialog-frame [label]="label" (closed)="opening.close()">
      @if (frameAddress) {
        <iframe [src]="frameAddress | sanitize" [title]="label"></iframe>
      } @else if (input.agreement; as agreement) {
        <div class="form-page">
          @if (agreement.title) {
            <header class="page-intro"><h1 [innerHTML]="agreement.title | safeHtml"></h1></header>
          }
          <div [innerHTML]="agreement.body | safeHtml"></div>
        </div>
      }
      @if (!input.hideFooter && (input.needToAgreeMarketing || !input.isFAQ)) {
        <div foot class="foot-bar">
          @if (input.needToAgreeMarketing) {
            <app-check-field [control]="marketing">
              {{ 'byod.dialogs.tnc-dialog.agree-text' | translate: { name: input.textParams } }}
            </app-check-field>
          }
          @if (!input.isFAQ) {
            <button type="button" class="next plain" (click)="opening.close()">
              {{ 'byod.dialogs.tnc-dialog.confirm' | translate }}
            </button>
          }
        </div>
      }
    </app-dialog-frame>
  `,
  styleUrl: './outside-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TncDialogComponent {
  protected readonly opening = injectOpening<TncInput>();
  protected readonly input = this.opening.input;
  /**
   * Starts ticked, so a guest who does not want the marketing has to untick it.
   */
  protected readonly marketing = new FormControl(true);

  protected get frameAddress(): string | undefined {
    const { agreement, tncUrl } = this.input;
    // The type calls `agreement` required, yet it may be missing at run time, and then the page at
    // `tncUrl` is framed.
    if (!agreement) return tncUrl;
    // A PDF cannot be drawn as HTML, so it is framed from its own `url`. For any other `mime` the
    // result is undefined, and the template shows title and body instead.
    return agreement.mime === 'PDF' ? agreement.url : undefined;
  }
}
