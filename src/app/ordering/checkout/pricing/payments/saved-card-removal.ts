/*
 * Asks the guest to confirm, takes the card off the offered list at once, and only then has the
 * aggregator delete it. If the request fails, the error is shown and the payments are initialised
 * again. If it succeeds and the deleted card is the chosen one, the usual entry is chosen in its
 * place.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { type PaymentEntry, SavedCardRequests } from '../../../../payment';
import { BusyOverlay } from '../../../../ui/dialogs/busy-overlay';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { CheckoutPayments } from '../checkout-payments';
import { OfferedPayments } from './offered-payments';

/** Removes a card that the aggregator has saved, and lists as a way to pay. */
@Injectable()
export class SavedCardRemoval {
  private readonly t = inject(TranslateService);
  private readonly cardRequests = inject(SavedCardRequests);
  private readonly dialogService = inject(DialogService);
  private readonly overlay = inject(BusyOverlay);
  private readonly offered = inject(OfferedPayments);
  private readonly payments = inject(CheckoutPayments);

  deleteBizforestSavedCards({ cardTokenConfig: card }: { cardTokenConfig: PaymentEntry }): void {
    if (!card.token) return;
    const question = this.t.instant('pay.components.stripe-creditcard.delete-card');
    // Any answer but 'confirm' leaves the card alone. The dialog does not wait for the removal,
    // which handles a failed request itself.
    const onAnswer = (answer: string) => answer === 'confirm' && void this.remove(card);
    this.dialogService.showAlert('', question, onAnswer, true);
  }

  private async remove(card: PaymentEntry): Promise<void> {
    const { offered, payments } = this;
    const paymentId = payments.selectedConfig?.id;
    this.overlay.show();
    // Matching goes by `sub`, so each entry that shares the card's `sub` leaves the list, before
    // the back end has answered.
    offered.supportedConfigs = offered.supportedConfigs.filter(({ sub }) => sub !== card.sub);
    try {
      await firstValueFrom(this.cardRequests.removeFromAggregator(card.token ?? '', paymentId));
    } catch (error) {
      this.dialogService.showError(error);
      // The card has already left the list, so the entries are set up anew. Returning here also
      // skips the choice of another method below.
      return void payments.initPayments();
    }
    this.overlay.hide();
    const { usual } = offered;
    // The selection is read after the wait, so a guest who has picked another method in the
    // meantime keeps it.
    if (usual && payments.selectedConfig?.sub === card.sub) payments.paymentMethodSelected(usual);
  }
}
