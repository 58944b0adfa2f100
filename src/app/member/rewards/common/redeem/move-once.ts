import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import type { ApiError } from '../../../../core/backend/api-answer';
import { OUTCOME_UNKNOWN, outcomeOf } from '../../../../core/backend/post-outcome';
import { MemberContext } from '../../../../core/context/member/member-context';
import { MemberRefresh } from '../../../../shared/member/refresh/member-refresh.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';

/** What follows a request that moves something. */
export interface MoveSteps {
  /** The back end has agreed. The loading overlay stays until what this returns has ended. */
  taken(): unknown;
  /** Nothing has moved. By default the member reads why. */
  refused?(error: ApiError): void;
}

/**
 * Sends what moves points, coupons or e-stamps: one request at a time, whatever is pressed. The
 * overlay alone does not keep a second press out: it takes a moment to open, and Back closes it.
 */
@Injectable({ providedIn: 'root' })
export class MoveOnce {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MemberContext);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly dialogService = inject(DialogService);
  private isMoving = false;

  /** Does nothing while another request waits for its answer. */
  async send(request: Observable<unknown>, { taken, refused }: MoveSteps): Promise<void> {
    const { dialogService } = this;
    if (this.isMoving) return;
    this.isMoving = true;
    dialogService.superloading(true);
    const outcome = await outcomeOf(this.memberRefresh.change(request), () => true);
    this.isMoving = false;
    try {
      if (outcome.kind === 'taken') await taken();
    } finally {
      dialogService.superloading(false);
    }
    if (outcome.kind === 'unknown') this.askToCheck();
    if (outcome.kind !== 'refused') return;
    if (refused) refused(outcome.error);
    else dialogService.showError(outcome.error);
  }

  /** The balance and the lists to look at are those beneath: an old one would have the member try again. */
  private askToCheck(): void {
    this.memberRefresh.refreshInBackground();
    this.context.next('shareSuccess', false);
    this.dialogService.showAlert('', this.t.instant(OUTCOME_UNKNOWN));
  }
}
