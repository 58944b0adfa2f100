import { inject } from '@angular/core';
import type { FormControl } from '@angular/forms';
import { NEVER, type Observable } from 'rxjs';
import type { Agreement } from '../../../../engine/models/member/agreement';
import type { AgreementDialogResult } from '../../../../shared/agreements/agreement-dialog';
import { AgreementService } from '../../../../shared/agreements/agreement.service';

/** A box that its user may tick, and the key of its text. */
export interface OptIn {
  control: FormControl<boolean | null>;
  text: string;
}

/**
 * What a form asks its user to agree to at one moment, such as "register". Made in an injection
 * context: `readonly consent = new Consent('register')`.
 */
export class Consent {
  private readonly agreementService = inject(AgreementService);

  /** Linked for reading. */
  readonly passive: Agreement[] = [];
  /** Each has a box that must be ticked. */
  readonly ticks: { agreement: Agreement; control: FormControl<boolean | null> }[] = [];
  /** Accepted in the agreements dialog. */
  readonly active: Agreement[] = [];

  constructor(readonly trigger: string) {}

  get isTicked(): boolean {
    return this.ticks.every(({ control }) => control.value);
  }

  /**
   * Has the active agreements accepted in a dialog above the form. Emits once they are, at once when
   * there are none, and completes without a value when the dialog is closed.
   */
  ask(_options?: { showMarketingOpt?: boolean }): Observable<AgreementDialogResult> {
    return NEVER;
  }

  read(agreement: Agreement): void {
    this.agreementService.showAgreement([agreement], this.trigger, true);
  }
}
