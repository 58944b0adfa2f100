/*
 * Spends points on a reward in two stages: a dialog asks the member, and the request is sent only
 * when that dialog calls back. MoveOnce sends it, drops a second one while the first waits, and
 * picks the caller's step by the outcome.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MemberContext } from '../../../../core/context/member/member-context';
import type { Id } from '../../../../model/id';
import { CrmDataService } from '../../../../shared/member/services/crm-data.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import type { RewardRecord } from '../records';
import { MoveOnce, type MoveSteps } from './move-once';
import { type RedeemTips, RedeemTipsComponent } from './redeem-tips.component';

/** Buys rewards with points. */
@Injectable({ providedIn: 'root' })
export class RedemptionService {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MemberContext);
  private readonly dataService = inject(CrmDataService);
  private readonly dialogService = inject(DialogService);
  private readonly moveOnce = inject(MoveOnce);

  /** Asks the member first. */
  redeem({ id, cost }: RewardRecord, steps: MoveSteps): void {
    const tips: RedeemTips = {
      title: null,
      message: this.t.instant('crm.reward.use-reward-msg', { point: cost }),
      cancelText: this.t.instant('buttons.cancel'),
      useText: this.t.instant('crm.reward.redeem-btn'),
      // The dialog does not wait for this promise and closes at once, so the outcome reaches the
      // member through the steps.
      redeemClickCallback: (done) => void this.redeemCoupon(id, steps, done),
    };
    this.dialogService.openDialog(RedeemTipsComponent, tips, { panelClass: 'confirm-dialog' });
  }

  /** For a screen that cannot show the new points: an old balance would have the member redeem again. */
  tellSuccess(): void {
    // MoveOnce keeps the overlay up until the taken step has ended, so a caller that tells from
    // within that step needs it gone before the alert.
    this.dialogService.superloading(false);
    this.dialogService.showAlert('', this.t.instant('crm.reward.redeem-success'));
  }

  private redeemCoupon(rewardId: Id, steps: MoveSteps, done: () => void): Promise<void> {
    const params = { brandId: this.context.brandId, rewardId };
    const request = this.dataService.postWithParams('/api/v1/reward/redeempoints.json', params);
    // Marks the dialog as successful first, then returns what the caller's step returns, so that
    // MoveOnce can wait for it.
    const taken = () => {
      done();
      return steps.taken();
    };
    // The new taken has to come after the spread, or the caller's would replace it and done would
    // not run. A refused step passes through unchanged.
    return this.moveOnce.send(request, { ...steps, taken });
  }
}
