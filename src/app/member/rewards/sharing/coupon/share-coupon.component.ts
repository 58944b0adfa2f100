/*
 * Asks for a friend's number and passes it with the coupon to a confirmation; nothing is sent from
 * here. Offer and reward come from the opener, and without an offer the page leaves. The
 * confirmation opens as a modal route on a desktop and as a bottom sheet elsewhere.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import { TranslatePipe } from '@ngx-translate/core';
import { CrmBasePage } from '../../../../shared/member/base/crm-base-page';
import { TrustHtmlPipe } from '../../../../shared/member/pipes/trust-html.pipe';
import { NavBarComponent } from '../../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { DateLocalePipe } from '../../../../ui/pipes/date-locale.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { localized } from '../../../../util/localized';
import type { OfferRecord, RewardRecord } from '../../common/records';
import { FriendFieldComponent } from '../friend-field.component';
import { makeFriendForm } from '../friend-form';
import { RewardShareConfirmPageComponent } from './reward-share-confirm-page.component';

/** Where a member gives a coupon to a friend. */
@Component({
  selector: 'app-share-coupon',
  imports: [
    DateLocalePipe,
    FriendFieldComponent,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    NavBarComponent,
    NgTemplateOutlet,
    TranslatePipe,
    TrustHtmlPipe,
  ],
  templateUrl: './share-coupon.component.html',
  styleUrl: './share-coupon.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ShareCouponComponent extends CrmBasePage {
  private readonly bottomSheet = inject(MatBottomSheet);

  protected readonly offer = this.navParams.handedOver<OfferRecord>('offer');
  /**
   * A reward handed over by itself wins over the one inside the offer. The confirmation gets only
   * the offer, so this choice does not reach it.
   */
  protected readonly reward =
    this.navParams.handedOver<RewardRecord>('reward') ?? this.offer?.reward;
  protected readonly imgClass = this.navParams.get('imgClass') ?? '';
  /**
   * Made without asNumber: if the brand's pattern allows a space, 7000 1234 is accepted and goes
   * on as typed.
   */
  protected readonly phoneForm = makeFriendForm(this.coreContext.form);

  /**
   * A getter, so that the text follows the member's language.
   */
  protected get description(): string {
    return localized(this.reward, this.context.userLang, 'desc');
  }

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.offer) this.coreRoutingService.leave();
  }

  protected shareClick(): void {
    // A valid form has a phone that is not empty, and the confirmation depends on that to know
    // that it is a sheet.
    if (this.phoneForm.invalid) return;
    // The keys must match those that the confirmation reads, both from sheet data and by name from
    // the route.
    const data = { offer: this.offer, ...this.phoneForm.getRawValue() };
    if (this.platformService.isDesktop()) {
      const page = `crm/brand/${this.context.brandId}/reward/shareConfirm`;
      this.coreRoutingService.navigateModal(page, data);
    } else {
      this.bottomSheet.open(RewardShareConfirmPageComponent, { data });
    }
  }

  protected closeModa(): void {
    this.coreRoutingService.navigateCloseModal();
  }
}
