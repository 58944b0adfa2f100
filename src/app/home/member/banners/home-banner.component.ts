/*
 * Shows a translated invitation with a single button, which opens the sign-in dialog for the
 * current context. It holds no state and does not check whether the guest is a member already, so
 * whoever places it decides when it shows.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { groupSignIn } from '../../../platform/navigation/targets/home';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { BaseComponent } from '../../../ui/base.component';

/** Invites a guest to become a member. */
@Component({
  selector: 'app-home-banner',
  imports: [IconComponent, TranslatePipe],
  template: `
    <app-icon name="rdvohk-member-hat" size="60" />
    <div class="words">
      <h2>{{ 'home.components.home-banner.free-register-pizza' | translate }}</h2>
      <p>{{ 'home.components.home-banner.join-us-tips' | translate }}</p>
    </div>
    <button type="button" class="button quiet small" (click)="registerClicked()">
      {{ 'home.components.home-banner.register-now' | translate }}
    </button>
    <img class="dishes" src="assets/images/home-banner/pizaas-image.png" alt="" />
  `,
  styleUrl: './home-banner.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HomeBannerComponent extends BaseComponent {
  registerClicked(): void {
    // The target is worked out at the tap, so it follows the context as it is then, not as it was
    // when the banner appeared.
    this.routingService.navigateModal(groupSignIn(this.context));
  }
}
