/*
 * Shows a guest the benefit of membership with two buttons in the footer, and hands the decision
 * to whoever opened the dialog. Both buttons go through `answer`, which submits just an `action`
 * and neither registers nor pays by itself. The frame gets no `closed` listener, so its close
 * button takes the default way and closes all open dialogs without an answer. An opener therefore
 * has three outcomes to handle: "stay", "continue", and no answer at all.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';

/** Invites a paying guest to join. Answers the `action` "stay" to register, "continue" to pay. */
@Component({
  selector: 'app-quick-reg-confirm-dialog',
  imports: [DialogFrameComponent, ThrottleClickDirective, TranslatePipe],
  hostDirectives: [UsesPatterns],
  template: `
    @let heading = 'byod.dialogs.quick-reg-confirm-dialog.be-our-member' | translate;
    <app-dialog-frame [label]="heading">
      <div class="form-page">
        <header class="page-intro">
          <h1>{{ heading }}</h1>
          <p>{{ 'byod.dialogs.quick-reg-confirm-dialog.member-benefit' | translate }}</p>
        </header>
        <section class="discount">
          <div class="grow">
            <h2>{{ 'byod.dialogs.quick-reg-confirm-dialog.discount' | translate }}</h2>
            <p>{{ 'byod.dialogs.quick-reg-confirm-dialog.discount-msg' | translate }}</p>
          </div>
          <img src="assets/images/rdvohk/rdvohk-logo-new.png" alt="" />
        </section>
      </div>
      <div foot class="sheet-foot">
        <button
          type="button"
          class="button primary"
          appThrottleClick
          (throttleClick)="answer('stay')"
        >
          {{ 'byod.dialogs.quick-reg-confirm-dialog.be-a-member' | translate }}
        </button>
        <button
          type="button"
          class="button secondary once-seen"
          appThrottleClick
          (throttleClick)="answer('continue')"
        >
          {{ 'byod.dialogs.quick-reg-confirm-dialog.maybe-later' | translate }}
        </button>
      </div>
    </app-dialog-frame>
  `,
  styleUrl: './quick-reg-confirm-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuickRegConfirmDialogComponent {
  private readonly dialogService = inject(DialogService);

  /**
   * The union type ties the two buttons to the words the opener compares with, so a new button
   * needs its word added here. "stay" comes from the primary button and "continue" from the
   * secondary one, which declines the membership and not the order.
   */
  protected answer(action: 'stay' | 'continue'): void {
    this.dialogService.submitAuxDialog({ action });
  }
}
