import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseComponent } from '../../../ui/base.component';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { IconComponent } from '../../pictures/icon.component';
import { ImgComponent } from '../../pictures/img.component';

/** The hotel group's side menu: a short list that no brand configures. */
@Component({
  selector: 'app-halcyra-menu',
  imports: [IconComponent, ImgComponent, TranslatePipe],
  templateUrl: './halcyra-menu.component.html',
  styleUrl: './halcyra-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HalcyraMenuComponent extends BaseComponent {
  private readonly groupId = BUILD_SETTINGS.hotelGroupId || this.context.groupId || '';

  closeClicked(): void {
    this.routingService.back();
  }

  loginRegClicked(): void {
    this.routingService.navigateModal(`auth/login/group/${this.groupId}`);
  }

  homeClicked(): void {
    this.leaveFor(`/crm/brand/${this.context.brandId ?? ''}/home`);
  }

  historyClicked(): void {
    this.leaveFor(`/order/group/${this.groupId}/order-history`, { back: true });
  }

  termsClicked(): void {
    const { brandId } = this.context;
    this.routingService.navigateModal('directory/terms', {}, { queryParams: { brandId } });
  }

  /** What the former page had in its address has no meaning there. */
  private leaveFor(path: string, queryParams: object = {}): void {
    this.routingService.navigateCloseAllModal({
      actionAfterClosed: () =>
        this.routingService.navigate(path, { queryParams, queryParamsHandling: 'replace' }),
    });
  }
}
