import { inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { Observable } from 'rxjs';
import type { Agreement } from '../../../../model/member/agreement';
import type {
  AgreementDialogInput,
  AgreementDialogResult,
} from '../../../../shared/agreements/agreement-dialog';
import { AgreementService } from '../../../../shared/agreements/agreement.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';

const DIALOG = { width: '600px' };

/** Agreements that stand on the form itself: linked for reading, or each with a box to tick. */
export type ConsentKind = 'passive' | 'passiveTick';

/** A box that its user may tick, and the text beside it. */
export interface OptIn {
  control: FormControl<boolean | null>;
  label: string;
  /** The part of the text that stands out. */
  emphasis?: string;
  /** What follows that part. */
  rest?: string;
}

/**
 * What a form asks its user to agree to at one moment, such as "register". Made in an injection
 * context: `readonly consent = new Consent('register')`.
 */
export class Consent {
  private readonly agreementService = inject(AgreementService);
  private readonly dialogService = inject(DialogService);

  /** Linked for reading. */
  readonly passive = this.agreementsOf('passive');
  /** Each has a box that must be ticked. */
  readonly ticks = this.agreementsOf('passiveTick').map((agreement) => ({
    agreement,
    control: new FormControl(false),
  }));

  /** @param kinds Those that the form has a place for. */
  constructor(
    readonly trigger: string,
    private readonly kinds: readonly ConsentKind[] = ['passive', 'passiveTick'],
  ) {}

  get isTicked(): boolean {
    return this.ticks.every(({ control }) => control.value);
  }

  /**
   * Has the active agreements, or every one, accepted in a dialog above the form, which stays. Emits
   * once they are, at once when there are none; a dialog that is closed sends nothing.
   */
  ask(
    options: { showMarketingOpt?: boolean } = {},
    kind: 'active' | 'every' = 'active',
  ): Observable<AgreementDialogResult> {
    return new Observable((subscriber) => {
      const list = this.agreementService.agreementSorting(this.trigger, kind);
      this.agreementService.sessionSorting(list, this.trigger);
      this.open(list, options, (result = { action: 'accept' }) => {
        subscriber.next(result);
        subscriber.complete();
      });
    });
  }

  read(...list: Agreement[]): void {
    this.open(list, { needAccept: false });
  }

  private agreementsOf(kind: ConsentKind): Agreement[] {
    return this.kinds.includes(kind)
      ? this.agreementService.agreementSorting(this.trigger, kind)
      : [];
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
