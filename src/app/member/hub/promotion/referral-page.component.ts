/*
 * Shows the member's referral code with an ad, and passes the code on by copying it or through the
 * device's share dialog. Code and agreements are read once, while the page is built. The ad is
 * chosen at that time too, and again whenever the screen class changes, since phones and desktops
 * have different ones.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { screenClassChanges } from '../../../core/shell/screen-class-changes';
import type { Agreement } from '../../../model/member/agreement';
import type { Ad } from '../../../model/store/ad';
import { ShareService } from '../../../platform/device/share.service';
import { AgreementService } from '../../../shared/agreements/agreement.service';
import { Copier } from '../../../shared/dialogs/copier';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { localized } from '../../../util/localized';
import { AgreementTitlesComponent } from '../../signin/kit/consent/agreement-titles.component';

/**
 * Both calls to the agreement service use this one name, so the agreements listed and the one
 * opened belong to the same occasion.
 */
const TRIGGER = 'referral';

/** The member's referral code, to copy or to send to a friend. */
@Component({
  selector: 'app-referral-page',
  imports: [
    AgreementTitlesComponent,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    NgTemplateOutlet,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './referral-page.component.html',
  styleUrl: './referral-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ReferralPageComponent extends CrmBasePage {
  private readonly agreementService = inject(AgreementService);
  private readonly copier = inject(Copier);
  private readonly shareService = inject(ShareService);

  /**
   * Empty for somebody without a membership or a code. Later changes to the membership do not
   * reach it.
   */
  protected readonly referralCode = this.context.membership?.referralCode ?? '';
  protected readonly agreements = this.agreementService.agreementSorting(TRIGGER, 'passive');
  protected referralAd?: Ad;

  constructor() {
    super();
    this.getReferralAd();
    // `takeUntilDestroyed()` without an argument needs an injection context, which the constructor
    // gives. Moved to a later method, it would throw unless it were handed a `DestroyRef`.
    screenClassChanges()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.getReferralAd());
  }

  protected copy(): void {
    this.copier.copy(this.referralCode);
  }

  protected shared(): void {
    const { crm, userLang } = this.context;
    const message = crm?.referralMsgTemplate;
    // Without a message of the brand's, or where the device cannot share, the click does nothing;
    // copying does not depend on either.
    if (!message || !this.shareService.isAvailable()) return;
    const title = localized(message, userLang);
    // A function, since a code may hold signs that mean something in a replacement.
    const text = localized(message, userLang, 'template').replace('%s', () => this.referralCode);
    // Whoever changes their mind need not hear of it.
    this.shareService.share({ title, text, dialogTitle: title }).catch(() => undefined);
  }

  protected agreementClicked(list: Agreement[]): void {
    this.agreementService.showAgreement(list, TRIGGER, true);
  }

  /** It can stand on a page as well as in a dialog. */
  protected closeClicked(): void {
    this.back();
  }

  /** The present one stays where the new screen class has none. */
  private getReferralAd(): void {
    const trigger = this.platformService.isDesktop() ? 'referral' : 'app-referral';
    // The first match wins. When there is none on the very first call, `referralAd` stays
    // undefined, as no earlier ad can stand in.
    const [ad] = this.adService.filterAds(this.coreContext.ads, trigger);
    this.referralAd = ad ?? this.referralAd;
  }
}
