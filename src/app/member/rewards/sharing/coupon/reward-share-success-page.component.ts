/*
 * Confirms a gift by putting the offer's name into a translated sentence that is drawn as HTML.
 * The name comes from the sheet's data or from the opener of the route; without one nothing is
 * drawn and the page leaves. Its destruction, however it comes about, is what sends the
 * shareSuccess signal.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_BOTTOM_SHEET_DATA, MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogNameDirective } from '../../../../shared/directives/dialog-name.directive';
import { TrustHtmlPipe } from '../../../../shared/member/pipes/trust-html.pipe';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../../ui/base-page';
import { htmlOfText } from '../../../../util/page/safe-content';

/** Tells that the friend has the coupon. The lists below load anew when it is left. */
@Component({
  selector: 'app-reward-share-success-page',
  imports: [DialogNameDirective, TranslatePipe, TrustHtmlPipe],
  template: `
    @if (offerName) {
      <div class="result-head" role="status">
        <img src="assets/images/sharing.png" width="112" height="112" alt="" />
        <h1 appDialogName>{{ 'app.share-coupons-page.share-status' | translate }}</h1>
        <p [innerHTML]="msg | trustHtml"></p>
      </div>
      <footer class="sheet-foot">
        <button type="button" class="button primary wide" (click)="close()">
          {{ 'app.share-coupons-page.back-reward-list' | translate }}
        </button>
      </footer>
    }
  `,
  styles: `
    :host {
      display: block;
      background: var(--card);
    }

    img {
      margin-block: var(--gap-wide);
    }
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardShareSuccessPageComponent extends BasePage {
  private readonly sheet = inject(MatBottomSheetRef, { optional: true });
  private readonly data = inject<{ offerName?: string }>(MAT_BOTTOM_SHEET_DATA, { optional: true });

  /** As a route it finds an empty record there. */
  private readonly isSheet = !!this.data?.offerName;
  /**
   * A route's empty record has no name, so the handed-over one is used. An empty name in the data
   * would stay and count as none.
   */
  protected readonly offerName = this.data?.offerName ?? this.navParams.handedOver('offerName');
  /**
   * The sentence goes into innerHTML through trustHtml, so the name has to become text before it
   * is inserted, not after.
   */
  protected readonly msg: string = this.t.instant('app.share-coupons-page.share-success-tips', {
    name: htmlOfText(this.offerName ?? ''),
  });

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.offerName) this.routingService.leave();
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    // Sent here and not in close(), so that a step back counts, too.
    if (this.offerName) this.context.next('shareSuccess', false);
  }

  /**
   * As a sheet it may close two things, the page below and then itself. On a route the injected
   * ref can be an empty object without dismiss(), hence the early return.
   */
  protected close(): void {
    if (!this.isSheet) return this.routingService.navigateCloseAllModal();
    // The page on which the gift began, unless a step back has closed it meanwhile.
    if (this.routingService.isAux()) this.routingService.back();
    this.sheet?.dismiss();
  }
}
