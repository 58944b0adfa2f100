/*
 * Shows the state of the current history entry and offers four ways on: the first dialog, a page
 * outside the dialogs, an answer to the opener, or a popup. Whoever opens it with a callback, as
 * Aux1PageComponent and the launcher do, receives what finish() submits.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SubBarComponent } from '../../shared/page/sub-bar/sub-bar.component';
import { BasePage } from '../../ui/base-page';
import { TEST_SETTINGS } from '../test-settings';
import { TestConfirmDialogComponent } from './test-confirm-dialog.component';

/** The second of two dialogs that open each other. */
@Component({
  selector: 'app-aux2-page',
  imports: [SubBarComponent],
  template: `
    <app-sub-bar />
    <main>
      <p>State: {{ state }}</p>
      <div class="buttons">
        <button type="button" class="button secondary" (click)="goAux1()">Go AUX1</button>
        <button type="button" class="button secondary" (click)="goOrder()">Direct Page Jump</button>
        <button type="button" class="button secondary" (click)="finish()">Finish Result</button>
        <button type="button" class="button secondary" (click)="popup()">Popup</button>
      </div>
    </main>
  `,
  styleUrl: '../tool-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Aux2PageComponent extends BasePage {
  protected get state(): string {
    return JSON.stringify(history.state);
  }

  protected goAux1(): void {
    // Passes no input and no callback, so an answer of that dialog is not shown here.
    this.dialogService.openAux('test/dialog/aux1');
  }

  protected goOrder(): void {
    console.log('go order');
    // Goes to the page directly, without asking to close the dialog first as closeAndForward() of
    // Aux1PageComponent does.
    this.routingService.navigate(TEST_SETTINGS.orderLink);
  }

  protected finish(): void {
    // Differs from the answer of the first dialog, so the toast tells which of the two has
    // answered.
    this.dialogService.submitAuxDialog({ HELLO: 'WORLD2' });
  }

  protected popup(): void {
    // Takes the component class itself where openAux() takes an address, so this dialog needs no
    // row in PAGES.
    this.dialogService.openComponent(TestConfirmDialogComponent, {}, {}, (answer) =>
      this.dialogService.showToast(JSON.stringify(answer)),
    );
  }
}
