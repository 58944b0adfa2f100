import { Directive } from '@angular/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';

/** A popup that lies over the page. On a phone, its frame is the whole screen. */
@Directive({
  host: {
    '[class.veiled]': 'isVeiled',
    '(click)': '$event.target === $event.currentTarget && closeClicked()',
  },
})
export abstract class PopupBase extends CrmBasePage {
  /** The frame dims the page by itself where its opener asks for it. */
  protected readonly isVeiled = !this.navParams.get('overlay');

  closeClicked(): void {
    this.coreRoutingService.navigateCloseAllModal();
  }

  /** Closes the popup first, or Back would bring it again. */
  completeProfileClicked(): void {
    this.coreRoutingService.navigateCloseAllModal({
      actionAfterClosed: () => this.routingService.goFillProfile(),
    });
    this.analyticsService.trackClickCompleteProfile();
  }
}
