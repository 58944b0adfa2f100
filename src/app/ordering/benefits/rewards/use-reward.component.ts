/*
 * Opens the reward dialog from the checkout and writes its answer to the order manager's
 * `selectedOffers`. New selections, removals and the clearing before a new choice all pass through
 * `select`, which stores the offers and then tells the parent, who is left to start the pricing.
 * Where only one offer is allowed, an existing one must first be given up, and the dialog then
 * waits for the next emission of `$calculateSubject`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { type Observable, take } from 'rxjs';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { sameId } from '../../../model/id';
import type { Offer } from '../../../model/order/offer';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { OrderPageBase } from '../../base/order-page-base';
import { RewardUnlockItemCardComponent } from '../unlock/reward-unlock-item-card.component';

/** The checkout's way to the member's rewards, and under it those that the order uses. */
@Component({
  selector: 'app-use-reward',
  imports: [IconComponent, RewardUnlockItemCardComponent, ThrottleClickDirective, TranslatePipe],
  template: `
    <button type="button" class="list-row" appThrottleClick (throttleClick)="useRewardClicked()">
      <app-icon source="mat" name="redeem" size="24" />
      <b class="grow">
        @if (memberContext.member?.extra?.isKavriloLogin) {
          {{ 'byod.pages.checkout-page.use-reward-with-kavrilo' | translate }}
        } @else {
          {{ 'byod.pages.checkout-page.use-reward' | translate }}
        }
      </b>
      <app-icon class="row-end" source="mat" name="navigate_next" size="24" />
    </button>
    <app-reward-unlock-item-card (offerRemoveClicked)="offerDeleted($event)" />
  `,
  styleUrl: './use-reward.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UseRewardComponent extends OrderPageBase implements OnInit {
  protected readonly memberContext = inject(MemberContext);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly destroyRef = inject(DestroyRef);

  /** Tells when a pricing has ended, well or not. */
  @Input() $calculateSubject?: Observable<unknown>;
  /** The order's offers have changed, and it needs a new price. */
  @Output() readonly selectedOfferUpdated = new EventEmitter<void>();

  private readonly isMultiOffer = this.settingManager.get('isMultiOffer');

  ngOnInit(): void {
    this.cartService.crmOfferHandle();
  }

  protected useRewardClicked(): void {
    // Checked before anything else: a limited member gets the profile alert and never reaches the
    // dialog from here.
    if (this.memberContext.isLimitedMember())
      return this.orderFlowManager.displayFillProfileAlert();
    // With several offers allowed, or none selected yet, there is nothing to give up and the
    // dialog opens at once. Otherwise the member is asked first, and any answer but 'confirm'
    // leaves the order untouched.
    if (this.isMultiOffer || !this.orderManager.selectedOffers.length) return this.promptDialog();
    const question = this.t.instant('byod.pages.checkout-page.remove-reward-and-reselect');
    this.dialogService.showAlert(
      '',
      question,
      (answer) => answer === 'confirm' && this.reselect(),
      true,
    );
  }

  protected offerDeleted(offer: Offer): void {
    const { orderManager } = this;
    // Emptied whichever offer is removed, even if others stay selected.
    orderManager.bundledOffer = [];
    // Compares by id, so the caller may pass another object for the same offer. Removing 71 from
    // offers 71 and 72 stores a new array with 72 alone.
    this.select(orderManager.selectedOffers.filter(({ id }) => !sameId(id, offer.id)));
  }

  /** The dialog lists what the last pricing found usable, so it waits for one without the reward. */
  private reselect(): void {
    this.cartService.removeAllRewardUnlockItem();
    // Subscribed before `select([])`, since that call emits to the parent and a quick result could
    // otherwise be missed. `take(1)` keeps later pricings from opening the dialog again. The
    // stream must not replay an old value, or the dialog would open before the new price. Without
    // the input, the reward is removed but no dialog follows.
    this.$calculateSubject
      ?.pipe(take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.promptDialog());
    this.select([]);
  }

  private promptDialog(): void {
    // An answer without `selectedOffers` counts as an empty choice and clears the order's offers.
    const callback = ({ selectedOffers = [] }: { selectedOffers?: Offer[] }) => {
      // Tracks each offer in the answer, including those that were already selected when the
      // dialog opened.
      for (const { id } of selectedOffers) this.analyticsService.trackSelectReward(id);
      this.select(selectedOffers);
    };
    const { selectedOffers } = this.orderManager;
    this.analyticsService.trackViewRewards();
    this.routingService.navigateModal('order/dialog/use-reward', { selectedOffers, callback });
  }

  private select(offers: Offer[]): void {
    // Stored before the event goes out: an EventEmitter calls its listeners synchronously by
    // default, and they must find the new offers when they price the order.
    this.orderManager.selectedOffers = offers;
    this.selectedOfferUpdated.emit();
  }
}
