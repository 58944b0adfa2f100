import { Directive } from '@angular/core';
import type { Ad } from '../../../model/store/ad';
import { LandingBaseComponent } from '../base/landing-base.component';

/** A block whose ads open in a dialog, with the way to all of the brand's news. */
@Directive()
export abstract class AdBlock extends LandingBaseComponent {
  /** An ad without pictures has nothing more to show. */
  popupImg(ad: Ad): void {
    if (!Object.keys(ad.images ?? {}).length) return;
    this.routingService.navigateModal('directory/ad', { ad });
  }

  goNews(): void {
    const path = `crm/brand/${this.context.brandId}/news`;
    this.routingService.navigateModal(path, {}, { queryParams: { back: true } });
  }
}
