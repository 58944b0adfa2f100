/*
 * Confirms one gift and sends it. The chosen gift is taken from PointShareService while the
 * component is built, and ngOnInit leaves at once when there was none. A confirmed gift goes
 * through MoveOnce to the account that `kind` names; success moves `stage` from 0 to 1, which
 * blocks a second gift and makes ngOnDestroy tell the list.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Injector,
  Input,
} from '@angular/core';
import { MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogNameDirective } from '../../../../../shared/directives/dialog-name.directive';
import { IconComponent } from '../../../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../../../ui/base-page';
import { readFailure } from '../../../../../ui/failure';
import { MoveOnce } from '../../../common/redeem/move-once';
import { EstampAccount, type GiftAccount, PointAccount } from '../accounts';
import { type PointShare, PointShareService } from '../point-share.service';
import type { GiftKind } from './gift-kinds';

/** Shows what a gift leaves, sends it, and tells that it has arrived: on a page or in a sheet. */
@Component({
  selector: 'app-gift-confirmation',
  imports: [DialogNameDirective, IconComponent, TranslatePipe],
  providers: [EstampAccount, PointAccount],
  templateUrl: './gift-confirmation.component.html',
  styleUrl: './gift-confirmation.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GiftConfirmationComponent extends BasePage {
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly moveOnce = inject(MoveOnce);
  /**
   * Null when the screen is a page: no bottom sheet provides the reference then, and without
   * `optional` the injection would throw.
   */
  private readonly sheet = inject(MatBottomSheetRef, { optional: true });
  /** Missing when the screen was opened by its address alone, or once more. */
  protected readonly share: PointShare | undefined = inject(PointShareService).take();

  @Input({ required: true }) kind!: GiftKind;

  /** 0: to be confirmed; 1: given. */
  protected stage = 0;

  /**
   * Looked up on use, because the input `kind` is not set yet while the fields are initialized.
   */
  private get account(): GiftAccount {
    return this.injector.get(this.kind.account);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.share) this.routingService.leave();
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    // However the result is left.
    if (this.stage) this.tellList();
  }

  /**
   * Does nothing without a gift or after success. A refusal leaves `stage` at 0 and `share` in
   * place, so the same gift can be sent again.
   */
  protected goConfirmationStage(): void {
    const { account, share } = this;
    if (!share || this.stage) return;
    void this.moveOnce.send(account.give(share), {
      taken: () => {
        // ngOnDestroy tells the list only if it finds this 1. When the screen closed before the
        // answer it found 0, so the check below tells the list instead; either way it hears once.
        this.stage = 1;
        account.refresh();
        // A step back has closed the screen while the gift was on its way.
        if (this.destroyRef.destroyed) this.tellList();
      },
      refused: (error) => {
        const title = this.t.instant('error-codes.share-point-detail.title');
        this.dialogService.showAlert(title, readFailure(error).text);
      },
    });
  }

  protected closeSheet(): void {
    if (this.sheet) this.sheet.dismiss();
    else if (this.routingService.isAux()) this.routingService.navigateCloseAllModal();
    else this.routingService.leave();
  }

  protected async goHome(): Promise<void> {
    const { routingService } = this;
    if (!this.platformService.isApp()) return this.closeSheet();
    // For brand 1, the `home` of ESTAMPS becomes 'app/estamps/brand/1'.
    const page = this.kind.home.replace('@', String(this.context.brandId));
    if (this.kind.returnsToList) {
      // Steps off this page first and then replaces the entry reached, so that the list is not in
      // the history twice. Replacing before the history has settled could hit the entry that is
      // being left.
      routingService.back();
      await routingService.historySettled();
      routingService.navigate(page, { replaceUrl: true });
    } else {
      routingService.navigate(page, { queryParams: { back: null } });
    }
    this.sheet?.dismiss();
  }

  /** The list of e-stamps may still be open below. */
  private tellList(): void {
    // POINTS has `returnsToList` false, so a gift of points publishes nothing.
    if (this.kind.returnsToList) this.context.next('shareSuccess', false);
  }
}
