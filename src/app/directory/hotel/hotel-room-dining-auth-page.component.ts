/*
 * The page asks for the details of a room, has them checked for the brand's `pmsId`, and passes
 * the records found to `HotelService`. One `RoomCheck` is shared with the form and decides whether
 * the button is enabled. If it has no fields, the form is left out altogether.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { RoomMember } from '../../engine/hotel/hotel-records';
import { HotelService } from '../../engine/hotel/hotel.service';
import { DialogFrameComponent } from '../../ordering';
import { HistorySteps } from '../../platform/navigation/history/history-steps';
import { RoomCheck } from '../../shared/hotel/room-check';
import { RoomFormComponent } from '../../shared/hotel/room-form.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../ui/base-page';

/** A hotel's guest proves which room is theirs, and it becomes the table of their order. */
@Component({
  selector: 'app-hotel-room-dining-auth-page',
  imports: [DialogFrameComponent, RoomFormComponent, TranslatePipe],
  template: `
    <app-dialog-frame
      [heading]="'directory.pages.hotel-room-dining-auth-page.title' | translate"
      [back]="showBack"
    >
      @if (hasFields) {
        <form class="form-page" novalidate (submit)="$event.preventDefault(); onConfirm()">
          <p class="page-intro soft">
            {{ 'directory.pages.hotel-room-dining-auth-page.sub-title' | translate }}
          </p>
          <app-room-form
            labels="own"
            requiredKey="directory.pages.hotel-room-dining-auth-page.required"
            [check]="roomCheck"
          />
          <button
            type="submit"
            class="next plain"
            [class.off]="!roomCheck.isValid"
            [disabled]="!roomCheck.isValid"
          >
            {{ 'next' | translate }}
          </button>
        </form>
      }
    </app-dialog-frame>
  `,
  styleUrl: './room-page.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HotelRoomDiningAuthPageComponent extends BasePage implements OnInit {
  private readonly hotelService = inject(HotelService);

  /**
   * Read once, when the page is created. A depth of 2 gives a back button; a depth of 1, or none
   * in the history state, does not.
   */
  protected readonly showBack = (inject(HistorySteps).state.auxDepth ?? 0) > 1;
  protected readonly roomCheck = new RoomCheck();
  /**
   * Field initialisers run from top to bottom, so this has to stay below `roomCheck`.
   */
  protected readonly hasFields = this.roomCheck.fields.length > 0;

  override ngOnInit(): void {
    super.ngOnInit();
    // The frame would be empty without its form, so the guest is told instead.
    if (!this.hasFields) this.roomCheck.tellUndefined();
  }

  /**
   * Called by the form's submit event, which the Enter key can raise as well as the button. The
   * template prevents the default first, or the browser would send the form itself and reload the
   * app.
   */
  protected onConfirm(): void {
    const params = { ...this.roomCheck.details, pmsId: this.context.brand?.pmsId };
    // An empty list and a missing answer both count as failure. Otherwise the whole list is handed
    // over, not just its first record.
    this.roomCheck.verify<RoomMember[]>(params).subscribe((records) => {
      if (records?.length) void this.hotelService.takeRoom(records);
      else this.tellFailure();
    });
  }

  /** An alert, since there is nothing to choose and the confirm dialog always has two buttons. */
  private tellFailure(): void {
    const title = this.t.instant('directory.pages.hotel-room-dining-auth-page.verification-failed');
    const text = this.t.instant(
      'directory.pages.hotel-room-dining-auth-page.incorrect-information',
    );
    const ok = this.t.instant('directory.pages.hotel-room-dining-auth-page.back-to-home');
    this.dialogService.showAlert(title, text, null, false, false, { ok });
  }
}
