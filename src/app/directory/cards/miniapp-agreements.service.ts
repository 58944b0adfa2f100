import { inject, Injectable } from '@angular/core';
import { MainContext } from '../../core/context/main-context';
import { PlatformService } from '../../core/shell/platform.service';
import { sameId } from '../../model/id';
import type { Agreement } from '../../model/member/agreement';
import type { MarkStorage } from '../../shared/agreements/acceptance-marks';
import { AgreementService } from '../../shared/agreements/agreement.service';
import { BUILD_SETTINGS } from '../../util/build-settings';

const TRIGGER = 'miniapp';

/** Where the acceptance of an agreement is remembered. Any other one is asked for each time. */
const STORAGE_BY_FREQUENCY = new Map<string | undefined, MarkStorage>([
  ['once', 'local'],
  ['session', 'session'],
]);

/** What the guests of the gvl edition accept before they choose a store. */
@Injectable({ providedIn: 'root' })
export class MiniappAgreements {
  private readonly context = inject(MainContext);
  private readonly platformService = inject(PlatformService);
  private readonly agreementService = inject(AgreementService);

  get miniappAgreementFlow(): boolean {
    return sameId(this.context.brandId, BUILD_SETTINGS.gvlBrandId || null);
  }

  /** Goes on once they are accepted. In the mini program itself the wallet has asked for that. */
  ask(goOn: () => void): void {
    const isAsked = this.miniappAgreementFlow && !this.platformService.isAliApp();
    const list = isAsked ? this.agreementService.agreementSorting(TRIGGER) : [];
    if (!list.length || this.isAccepted(list[0])) return goOn();
    this.agreementService.showAgreement(list, TRIGGER, false, true, ({ action }) => {
      if (action === 'accept') goOn();
    });
  }

  private isAccepted(first: Agreement): boolean {
    const storage = STORAGE_BY_FREQUENCY.get(first.frequency);
    return !!storage && this.agreementService.isAccepted(first, TRIGGER, storage);
  }
}
