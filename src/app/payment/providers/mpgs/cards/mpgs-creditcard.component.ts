/*
 * Leaves it to the gateway's script to open the session: the fields are attached without a session
 * id, and after posting, the issuer's page is read out of the charge.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardChoiceComponent } from '../../../framework/cards/card-choice.component';
import type { PostedOrderResponse } from '../../../framework/methods/payment-records';
import type { OwnRow } from '../../../framework/methods/payment-row';
import { BaseMpgsComponent } from '../base-mpgs.component';
import { HostedFieldsComponent } from './hosted-fields.component';
import { issuerPageOf } from './issuer-page';

/** The gateway's script opens the session, and the issuer's page comes with the posted order. */
@Component({
  selector: 'app-mpgs-creditcard',
  imports: [CardChoiceComponent, HostedFieldsComponent],
  templateUrl: './mpgs-creditcard.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MpgsCreditcardComponent extends BaseMpgsComponent {
  /**
   * `MpgsCreditcardV2Component` spreads this row, so a change here reaches it too.
   */
  static override readonly row: OwnRow = {
    gateway: 'mpgs',
    method: 'creditcard',
    name: 'creditcard',
    icons: ['creditcard'],
  };

  override paymentUniqueHandle(answer: PostedOrderResponse): void {
    this.showIssuerPage(issuerPageOf(answer.charge), answer);
  }

  protected async setUpFields(): Promise<void> {
    // `configure` fails while the script has not defined `window.PaymentSession`, so loading must
    // end first.
    await this.loadScript();
    await this.session.configure(this.fields);
  }
}
