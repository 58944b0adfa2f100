import { inject, Injectable } from '@angular/core';
import type { MatDialogConfig } from '@angular/material/dialog';
import { PlatformService } from '../../core/shell/platform.service';
import { Data } from '../../model/data';
import type { Agreement } from '../../model/member/agreement';
import type { OrderMode } from '../../model/order/order-mode';
import { HistorySteps } from '../../platform/navigation/history/history-steps';
import { BaseService } from '../../ui/base.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { markOf, type MarkStorage, readMarks } from './acceptance-marks';
import type { AgreementDialogInput, AgreementDialogResult } from './agreement-dialog';

const DIALOG_PATH = 'directory/agreement';

/** Active agreements are accepted in the dialog, passive ones only linked or ticked. */
const KINDS = new Map<string | null | undefined, (agreement: Agreement) => boolean>([
  ['active', ({ passive }) => !passive],
  ['passive', ({ passive, activeAccept }) => passive && !activeAccept],
  ['passiveTick', ({ passive, activeAccept }) => passive && !!activeAccept],
]);

const agreementDialog = async () =>
  (await import('./byod-agreement-detail-page-component.component'))
    .ByodAgreementDetailPageComponentComponent;

export interface AgreementListOptions {
  /** Default true. */
  autoClose?: boolean;
  /** More input for the dialog, such as `showMarketingOpt`. */
  data?: object;
}

/** Finds the brand's agreements for a moment (its "trigger") and has them read or accepted. */
@Injectable({ providedIn: 'root' })
export class AgreementService extends BaseService {
  readonly dialogService = inject(DialogService);
  readonly platformService = inject(PlatformService);
  private readonly historySteps = inject(HistorySteps);

  /** The valid agreements of a kind ("active", "passive", "passiveTick"); else all valid ones. */
  agreementSorting(
    trigger: string,
    kind?: string | null,
    mode: OrderMode | null = '',
  ): Agreement[] {
    const isOfKind = KINDS.get(kind) ?? (() => true);
    return (this.context.agreements ?? []).filter(
      (agreement) => this.isAgreementValid(agreement, trigger, mode) && isOfKind(agreement),
    );
  }

  isAgreementValid(agreement: Agreement, trigger: string, mode?: OrderMode | null): boolean {
    const { enabled, channels, modes } = agreement;
    return (
      !!enabled &&
      !!agreement.trigger?.includes(trigger) &&
      (!channels?.length || channels.includes(this.platformService.getMenuChannel())) &&
      (!mode || !modes?.length || modes.includes(mode))
    );
  }

  /** Whether that storage holds the agreement's mark for the trigger. */
  isAccepted(agreement: Agreement, trigger: string, storage: MarkStorage): boolean {
    return readMarks(storage, this.context.brandId).includes(markOf(agreement, trigger));
  }

  /** Takes what was accepted in this browser session out of the list itself, and answers that. */
  sessionSorting(list: Agreement[], trigger: string): Agreement[] {
    const accepted = list.filter(
      (agreement) =>
        agreement.frequency === 'session' && this.isAccepted(agreement, trigger, 'session'),
    );
    for (const agreement of accepted) Data.remove(list, agreement);
    return accepted;
  }

  /** Opens agreements, for reading unless `needAccept`. */
  showAgreement(
    list: Agreement[],
    trigger: string,
    closeBackBehaviour = false,
    needAccept = false,
    callback?: (result: AgreementDialogResult) => void,
  ): void {
    const input: AgreementDialogInput = { list, needAccept, trigger, closeBackBehaviour };
    this.dialogService.openAux(DIALOG_PATH, input, { autoClose: false }, callback);
  }

  /**
   * Has every agreement accepted; an empty list counts as accepted at once. The last acceptance
   * closes all dialog routes, the caller's too.
   */
  showListofAgreements(
    trigger: string,
    list: Agreement[],
    onAccept?: (result?: AgreementDialogResult) => void,
    onBack?: (() => void) | null,
    { autoClose = true, data }: AgreementListOptions = {},
  ): void {
    if (!list.length) return onAccept?.();
    const input: AgreementDialogInput = { ...data, list, needAccept: true, trigger };
    this.dialogService.openAux<AgreementDialogResult>(
      DIALOG_PATH,
      input,
      { autoClose },
      (result) => {
        if (result.action === 'accept') onAccept?.(result);
        if (result.action === 'back') onBack?.();
      },
    );
  }

  /** The same in a plain dialog. Back closes it, and page and dialog routes behind it stay as they are. */
  showListofAgreementsWithComponent(
    dialogService: DialogService,
    trigger: string,
    list: Agreement[],
    options: MatDialogConfig = {},
    onAccept?: (result?: AgreementDialogResult) => void,
    data: Partial<AgreementDialogInput> = {},
  ): void {
    if (!list.length) return onAccept?.();
    const input: AgreementDialogInput = { list, needAccept: true, trigger, ...data };
    const dialog = dialogService.openFetched<AgreementDialogResult>(
      agreementDialog,
      input,
      options,
    );
    const removeLayer = this.historySteps.addLayer(() => dialog.close());
    dialog.afterClosed().subscribe(async (result) => {
      // A step back closes all that is open, so what comes next waits for it.
      await removeLayer();
      if (result?.action === 'accept') onAccept?.(result);
    });
  }
}
