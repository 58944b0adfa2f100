import { inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { Observable } from 'rxjs';
import { DialogService } from '../../../../core/ui/dialog.service';
import type { Agreement } from '../../../../engine/models/member/agreement';
import type {
  AgreementDialogInput,
  AgreementDialogResult,
} from '../../../../shared/agreements/agreement-dialog';
import { AgreementService } from '../../../../shared/agreements/agreement.service';

const DIALOG = { width: '600px' };

/** A box that its user may tick, and the text beside it. */
export interface OptIn {
  control: FormControl<boolean | null>;
  label: string;
}

/**
 * What a form asks its user to agree to at one moment, such as "register". Made in an injection
 * context: `readonly consent = new Consent('register')`.
 */
export class Consent {
  private readonly agreementService = inject(AgreementService);
  private readonly dialogService = inject(DialogService);

  /** Linked for reading. */
  readonly passive = this.agreementService.agreementSorting(this.trigger, 'passive');
  /** Each has a box that must be ticked. */
  readonly ticks = this.agreementService
    .agreementSorting(this.trigger, 'passiveTick')
    .map((agreement) => ({ agreement, control: new FormControl(false) }));

  constructor(readonly trigger: string) {}

  get isTicked(): boolean {
    return this.ticks.every(({ control }) => control.value);
  }

  /**
   * Has the active agreements accepted in a dialog above the form, which stays. Emits once they are,
   * at once when there are none; a dialog that is closed sends nothing.
   */
  ask(options: { showMarketingOpt?: boolean } = {}): Observable<AgreementDialogResult> {
    return new Observable((subscriber) => {
      const active = this.agreementService.agreementSorting(this.trigger, 'active');
      this.agreementService.sessionSorting(active, this.trigger);
      this.open(active, options, (result = { action: 'accept' }) => {
        subscriber.next(result);
        subscriber.complete();
      });
    });
  }

  read(agreement: Agreement): void {
    this.open([agreement], { needAccept: false });
  }

  private open(
    list: Agreement[],
    input: Partial<AgreementDialogInput>,
    onAccept?: (result?: AgreementDialogResult) => void,
  ): void {
    const { agreementService, dialogService, trigger } = this;
    agreementService.showListofAgreementsWithComponent(
      dialogService,
      trigger,
      list,
      DIALOG,
      onAccept,
      input,
    );
  }
}
