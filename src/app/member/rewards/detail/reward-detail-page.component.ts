import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { WEB_DETAIL } from './detail-variants';
import { RewardDetail } from './reward-detail';
import { RewardDetailViewComponent } from './reward-detail-view.component';

/** One coupon or reward, and what can be done with it. On a wide window it is a panel. */
@Component({
  selector: 'app-reward-detail-page',
  imports: [IconComponent, RewardDetailViewComponent, SubBarComponent, TranslatePipe],
  template: `
    <div [class.panel]="platformService.isDesktop()">
      @if (platformService.isDesktop()) {
        <button
          type="button"
          class="icon-button"
          [attr.aria-label]="'a11y.close' | translate"
          (click)="closeModa()"
        >
          <app-icon name="close" source="mat" size="25" />
        </button>
      } @else {
        <app-sub-bar [close]="false" />
      }
      <app-reward-detail-view />
    </div>
  `,
  styleUrl: './reward-detail-page.component.scss',
  providers: [RewardDetail],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardDetailPageComponent extends CrmBasePage {
  constructor() {
    super();
    inject(RewardDetail).open(this.navParams, WEB_DETAIL);
  }

  /** It lies in a dialog in the member area, and is a page in the app. */
  closeModa(): void {
    this.back();
  }
}
