/*
 * Shows what the dialog was opened with and offers three ways on: a second dialog, an answer to
 * the opener, or closing towards an order address. The launcher's goDialog() opens it with input
 * and a callback, Aux2PageComponent with neither. The input is copied from the navigation
 * parameters once at the start, while both texts are built anew on each read.
 */
import { ChangeDetectionStrategy, Component, type OnInit } from '@angular/core';
import { SubBarComponent } from '../../shared/page/sub-bar/sub-bar.component';
import { BasePage } from '../../ui/base-page';
import { TEST_SETTINGS } from '../test-settings';

/** The first of two dialogs that open each other. */
@Component({
  selector: 'app-aux1-page',
  imports: [SubBarComponent],
  template: `
    <app-sub-bar />
    <main>
      <p>State: {{ state }}</p>
      <p>Input: {{ inputText }}</p>
      <div class="buttons">
        <button type="button" class="button secondary" (click)="goAux2()">Go AUX2</button>
        <button type="button" class="button secondary" (click)="finish()">Finish Result</button>
        <button type="button" class="button secondary" (click)="closeAndForward()">
          Close + Forward
        </button>
      </div>
    </main>
  `,
  styleUrl: '../tool-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Aux1PageComponent extends BasePage implements OnInit {
  input: { p1?: string; p2?: string } = {};

  constructor() {
    super();
    console.log('AUX1 construct');
  }

  protected get state(): string {
    return JSON.stringify(history.state);
  }

  /**
   * With V1 and V2 as parameters this gives `{"p1":"V1","p2":"V2"}`. JSON.stringify() leaves out
   * fields that are undefined, so without them the text is `{}`.
   */
  protected get inputText(): string {
    return JSON.stringify(this.input);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.input = { p1: this.navParams.get('p1'), p2: this.navParams.get('p2') };
  }

  protected goAux2(): void {
    this.dialogService.openAux('test/dialog/aux2', {}, {}, (result) =>
      this.dialogService.showToast(JSON.stringify(result)),
    );
  }

  /**
   * The object is the answer that the opener's callback receives. Opened from the launcher, it
   * shows up there as `{"HELLO":"WORLD"}`, and then the second dialog follows.
   */
  protected finish(): void {
    this.dialogService.submitAuxDialog({ HELLO: 'WORLD' });
  }

  protected closeAndForward(): void {
    // The target travels with the request to close, so closing and going forward are one call to
    // the routing service and not two that compete.
    this.routingService.navigateCloseModal({
      forwardUrl: TEST_SETTINGS.orderLink,
      extras: { queryParams: { back: true } },
    });
  }
}
