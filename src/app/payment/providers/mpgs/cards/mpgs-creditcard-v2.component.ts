/*
 * Runs a card payment whose gateway session the back end prepares before the fields are attached.
 * On start the base class calls `setUpFields`, which fetches session and script together and then
 * configures the fields. Once the order is posted, `paymentUniqueHandle` either shows the issuer's
 * page that came with it or makes a second request for one.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize } from 'rxjs';
import type { PlacedOrder } from '../../../../model/order/placed-order';
import { DELAYS } from '../../../../util/delays';
import { wait } from '../../../../util/time/wait';
import { CardChoiceComponent } from '../../../framework/cards/card-choice.component';
import { closePages } from '../../../framework/methods/payment-addresses';
import type { Charge, PostedOrderResponse } from '../../../framework/methods/payment-records';
import type { OwnRow } from '../../../framework/methods/payment-row';
import { BaseMpgsComponent } from '../base-mpgs.component';
import { HostedFieldsComponent } from './hosted-fields.component';
import { MpgsCreditcardComponent } from './mpgs-creditcard.component';

/** Our back end opens the session, and the issuer's page may take a second request. */
@Component({
  selector: 'app-mpgs-creditcard-v2',
  imports: [CardChoiceComponent, HostedFieldsComponent],
  templateUrl: './mpgs-creditcard.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MpgsCreditcardV2Component extends BaseMpgsComponent {
  static override readonly row: OwnRow = { ...MpgsCreditcardComponent.row, gateway: 'mpgsV2' };

  constructor() {
    super();
    // The base class has set its defaults by now and `ngOnInit` runs later, so these values still
    // reach `configure`.
    this.fields.nameOnCard = true;
    this.yearDigits = 4;
  }

  override paymentUniqueHandle(answer: PostedOrderResponse): void {
    const { data, charge } = answer;
    const { initAuthHtml, afterInitAuthUrl, redirectHtml } = charge?.paymentInfo ?? {};
    // Authentication starts only while the charge is unpaid. Otherwise `redirectHtml` is shown,
    // or, without it, the base class handles the answer.
    if (initAuthHtml && !charge?.['paid']) this.authenticatePayer(String(afterInitAuthUrl), data);
    else this.showIssuerPage(redirectHtml, answer);
  }

  protected override closePages(): Charge {
    return { ...closePages(this.configService.getApi()) };
  }

  protected async setUpFields(): Promise<void> {
    const sessionId = await this.whileBusy(() => this.openSession());
    // Cleared even when the fields fail; the rejection still reaches `ngOnInit`, which goes on
    // without them.
    this.mpgsV2FormLoading = true;
    await this.session
      .configure(this.fields, sessionId)
      .finally(() => (this.mpgsV2FormLoading = false));
  }

  private async openSession(): Promise<string | undefined> {
    // Neither needs the other, so they run side by side, and a failure of either one rejects the
    // set-up.
    const [prepared] = await Promise.all([
      this.preparePayment<{ sessionId?: string }>(),
      this.loadScript(),
    ]);
    if (prepared) this.paymentConfig['mpgsSession'] = prepared.sessionId;
    await wait(DELAYS.hostedSessionStart);
    return prepared?.sessionId;
  }

  /**
   * Only a charge is read from the second answer, so the placed order is carried over from the
   * first. Leaving the component drops the request, and `finalize` still lifts the overlay.
   */
  private authenticatePayer(address: string, data: PlacedOrder): void {
    this.dialogService.superloading(true);
    this.dataService
      .getRaw<Pick<PostedOrderResponse, 'charge'>>(address)
      .pipe(
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.dialogService.superloading(false)),
      )
      .subscribe({
        next: ({ charge }) =>
          this.showIssuerPage(charge?.paymentInfo?.['authPayerHtml'], { data, charge }),
        error: (error: unknown) => {
          this.dialogService.showError(error);
          this.orderContext.clearResponsePostedOrderJson();
        },
      });
  }
}
