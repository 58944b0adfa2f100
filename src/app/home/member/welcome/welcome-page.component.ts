/*
 * Shows a welcome with a carousel, and as soon as it is initialised navigates on to the brand's
 * home. The welcome thus stays behind as the earlier page, from which the guest can open the
 * sign-in as a modal. The brand in both targets comes from the shared context.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SystemConfigService } from '../../../core/backend/profile/system-config.service';
import { groupSignIn } from '../../../platform/navigation/targets/home';
import { TargetService } from '../../../platform/navigation/targets/target.service';
import { FooterComponent } from '../../../shared/footer/footer.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { CarouselComponent } from '../../../shared/pictures/carousel/carousel.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { BasePage } from '../../../ui/base-page';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { SafeHtmlPipe } from '../../../ui/pipes/safe-html.pipe';
import { DELAYS } from '../../../util/delays';

/** Welcomes a guest to the member area. It leads on at once, so that only Back shows it. */
@Component({
  selector: 'app-welcome-page',
  imports: [
    CarouselComponent,
    ContainerLayoutComponent,
    FooterComponent,
    IconComponent,
    LocaleStringPipe,
    NavBarComponent,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './welcome-page.component.html',
  styleUrl: './welcome-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class WelcomePageComponent extends BasePage implements OnInit {
  private readonly systemConfigService = inject(SystemConfigService);
  private readonly targets = inject(TargetService);

  /**
   * Yields the bundled files welcome-default1.png to welcome-default3.png; a fourth picture needs
   * its number here and its file among the assets.
   */
  protected readonly pictures = [1, 2, 3].map(
    (number) => `assets/images/welcome-default${number}.png`,
  );
  protected readonly turnsAfter = DELAYS.bannerTurn;
  /**
   * Read once at creation, so a later change of the configuration does not reach a page that
   * already exists.
   */
  protected readonly hidesPromo = this.systemConfigService.crmHideCrmHomeRegHint;

  /**
   * The base page is set up first, because the next statement already starts to leave.
   */
  override ngOnInit(): void {
    super.ngOnInit();
    this.targets.navigateByUrl(`/crm/brand/${this.context.brandId ?? ''}/home`);
  }

  goLogin(): void {
    this.routingService.navigateModal(groupSignIn(this.context));
  }
}
