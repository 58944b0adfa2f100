import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';

/** Tells why a scan has not led to a table. */
@Component({
  selector: 'app-ordering-page',
  imports: [ContainerLayoutComponent, IconComponent, NavBarComponent, TranslatePipe],
  templateUrl: './qr-ordering-page.component.html',
  styleUrl: './qr-ordering-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QrOrderingPageComponent extends CrmBasePage {
  // Only whoever has scanned knows this, so it comes with the navigation and never from the address.
  readonly showContent = !!history.state?.showContent;
  readonly invalidQr = !!history.state?.invalidQr;

  openSettings(): void {
    this.back();
    this.context.app?.openSettingsService?.open?.();
  }
}
