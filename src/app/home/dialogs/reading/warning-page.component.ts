/*
 * Turns a name from the navigation parameters into a translated text and shows it in a dialog
 * frame with one button to confirm.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogFrameComponent } from '../../../ordering';
import { BasePage } from '../../../ui/base-page';
import { SafeHtmlPipe } from '../../../ui/pipes/safe-html.pipe';
import { translationOf } from '../../../ui/pipes/translation-of';

/** A word of warning from the brand, which an address names. It shows nothing for an unknown name. */
@Component({
  selector: 'app-warning-page',
  imports: [DialogFrameComponent, SafeHtmlPipe, TranslatePipe],
  template: `
    <app-dialog-frame>
      <div class="rich-text" [innerHTML]="text | safeHtml"></div>
      <footer foot class="foot-bar">
        <button type="button" class="button primary wide" (click)="closeClicked()">
          {{ 'directory.pages.warning-page.ok' | translate }}
        </button>
      </footer>
    </app-dialog-frame>
  `,
  styleUrls: [
    '../../../shared/styles/rich-text.scss',
    './dialog-page.scss',
    './warning-page.component.scss',
  ],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class WarningPageComponent extends BasePage {
  /**
   * Only the last part of a translation key: a value of 'heat' would look up
   * 'directory.pages.warning-page.heat'.
   */
  private readonly warning = this.navParams.get('warning');

  /**
   * A getter, so the translation is looked up again whenever the view is checked and follows a
   * change of language.
   */
  protected get text(): string | undefined {
    return translationOf(this.t, `directory.pages.warning-page.${this.warning}`);
  }

  closeClicked(): void {
    // Closes all modals, not just this one.
    this.routingService.navigateCloseAllModal();
  }
}
