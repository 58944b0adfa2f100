/*
 * Puts the member's code on a seasonal picture, with a logo as its badge. The contexts and the ad
 * service come from `MemberQrSheet`. The getters follow a card or picture that arrives later,
 * while the badge is settled once, when the component is created.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { logoOf } from '../../../../core/context/logo-of';
import { cssUrl } from '../../../../util/page/css-url';
import { DialogNameDirective } from '../../../directives/dialog-name.directive';
import { IconComponent } from '../../../pictures/icon.component';
import { MemberQrSheet } from '../../../qr/member-qr-sheet';
import { QrCodeComponent } from '../../../qr/qr-code.component';

/** The member's code on the brand's seasonal background: a bottom sheet, or a page of its own. */
@Component({
  selector: 'app-member-qr-code-display',
  imports: [DialogNameDirective, IconComponent, QrCodeComponent, TranslatePipe],
  templateUrl: './member-qr-code-display.component.html',
  styleUrl: './member-qr-code-display.component.scss',
  host: { '[style.background-image]': 'seasonalQrCodeBgUrl' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberQrCodeDisplayComponent extends MemberQrSheet {
  protected readonly badge = logoOf(this.context) ?? 'assets/images/rdvohk/rdvohk-logo-rvq.svg';

  get seasonalQrCodeBgUrl(): string | null {
    const picture = this.adService.getSeasonalAdImageUrl(
      this.context.ads,
      'app-seasonal-member-qrcode-bg',
      this.memberContext.userLang,
    );
    // With null Angular sets no inline background, so whatever the stylesheet gives stays in
    // force.
    return picture ? cssUrl(picture) : null;
  }

  /**
   * Either source is enough: the membership's `qrcode` or the card number in the member's `extra`.
   * An empty string counts as none.
   */
  protected get hasCode(): boolean {
    const { member, membership } = this.memberContext;
    return !!membership?.qrcode || !!member?.extra?.kavriloCardNo;
  }
}
