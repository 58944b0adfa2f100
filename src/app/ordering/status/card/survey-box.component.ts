/*
 * Shows an invitation with a link or a button to the brand's survey, and hides it once either has
 * been pressed. The address comes from the brand's settings and gets the order's ids added, so
 * that the answers can be matched to the order. Both ways of opening end in doneSurvey(), whose
 * mark in OrderActions takes the box off the page.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderContext } from '../../../core/context/order/order-context';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { appendQuery } from '../../../platform/navigation/address';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { OrderActions } from './order-actions';

/** Invites the guest to the brand's survey, until it has been opened. */
@Component({
  selector: 'app-survey-box',
  imports: [TranslatePipe],
  template: `
    @if (survey?.surveyUrl && !actions.isSurveyDone) {
      <section animate.leave="leaving">
        <div class="grow">
          <h2>{{ 'byod.components.order-card.survey1' | translate }}</h2>
          <p>{{ 'byod.components.order-card.survey2' | translate }}</p>
        </div>
        @let label = 'byod.components.order-card.survey-btn' | translate;
        @if (survey?.surveyExtBrowser) {
          <a
            class="button secondary small"
            target="_blank"
            rel="noopener"
            [href]="getSurveyUrl()"
            (click)="doneSurvey()"
          >
            {{ label }}
          </a>
        } @else {
          <button type="button" class="button secondary small" (click)="createSurvey()">
            {{ label }}
          </button>
        }
      </section>
    }
  `,
  styleUrl: './survey-box.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SurveyBoxComponent {
  protected readonly actions = inject(OrderActions);
  private readonly orderContext = inject(OrderContext);
  private readonly routingService = inject(RoutingService);

  @Input({ required: true }) order!: PlacedOrder;

  /**
   * The brand that came with the order goes first, and the one in the context only fills in for
   * it. With neither, this is undefined and the box stays hidden.
   */
  protected get survey() {
    const brand: PlacedOrder['brand'] = this.order.brand ?? this.orderContext.brand;
    return brand?.extra;
  }

  /**
   * Order 7 of store 3 adds orderId=7&storeId=3. An order without a store still sends the
   * parameter, as an empty storeId=.
   */
  protected getSurveyUrl(): string {
    const { id, storeId = '' } = this.order;
    const query = new URLSearchParams({ orderId: String(id), storeId: String(storeId) });
    return appendQuery(this.survey?.surveyUrl ?? '', query.toString());
  }

  /**
   * For surveys that are not marked for an external browser. The link in the template needs only
   * doneSurvey(), since the browser follows its href by itself.
   */
  protected createSurvey(): void {
    this.routingService.openExternalUrl(this.getSurveyUrl());
    this.doneSurvey();
  }

  protected doneSurvey(): void {
    this.actions.isSurveyDone = true;
  }
}
