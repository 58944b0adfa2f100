/*
 * Lists a member's saved cards and lets them be removed after a question. Whether the brand has a
 * `bizforest` configuration decides who keeps the cards, and with that the identifier, the removal
 * request and what the card faces show. `cardsToken` drives the view: undefined before an answer,
 * empty for the hint, filled for the list. Changes are applied to it locally once the back end
 * confirms them, without loading the list again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { sameSession } from '../../../core/answers';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { OrderContext } from '../../../core/context/order/order-context';
import type { Id } from '../../../model/id';
import type { CardToken } from '../../../model/member/card-token';
import {
  BizForestService,
  CardFaceComponent,
  PaymentManager,
  SavedCardRequests,
} from '../../../payment';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { MembershipHubComponent } from '../../../shared/member/hub/membership-hub.component';
import { EmptyListComponent } from '../../../shared/page/empty-list.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { LoadFailedComponent } from '../../../shared/page/load-failed.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';

/** The payment cards that the member has saved. They can be removed here, but not added. */
@Component({
  selector: 'app-payment-methods',
  imports: [
    CardFaceComponent,
    ContainerLayoutComponent,
    EmptyListComponent,
    IconComponent,
    LoadFailedComponent,
    MembershipHubComponent,
    NavBarComponent,
    TranslatePipe,
  ],
  template: `
    @let page = 'crm.membership.payment-method-page.';
    <app-container-layout>
      <app-nav-bar
        nav
        back
        language
        [title]="'crm.membership.membership-hub-page.payment-method' | translate"
        [user]="platformService.isDesktop()"
      />
      @if (context.membership && platformService.isDesktop()) {
        <app-membership-hub header activeRoute="account" />
      }
      <main center class="page-body">
        @if (cardsToken?.length) {
          <div class="list-card" role="list">
            @for (card of cardsToken; track card) {
              <div class="list-row" role="listitem">
                <app-card-face
                  [card]="card"
                  [isBizforest]="isBizforestCardTokens"
                  [marksDefault]="isBizforestCardTokens"
                />
                <button
                  type="button"
                  class="icon-button soft"
                  [attr.aria-label]="'a11y.remove-card' | translate: { card: card.last4 }"
                  (click)="deleteSavedCards(card)"
                >
                  <app-icon source="mat" name="close" size="20" />
                </button>
              </div>
            }
          </div>
        } @else if (cardsToken) {
          <app-empty-list
            picture="assets/images/member/card.webp"
            [heading]="page + 'empty-payment-method'"
          >
            <p>{{ page + 'empty-hints' | translate }}</p>
          </app-empty-list>
        } @else if (hasFailed) {
          <app-load-failed (retry)="loadCards()" />
        }
      </main>
    </app-container-layout>
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentMethodsComponent extends CrmBasePage {
  private readonly orderContext = inject(OrderContext);
  private readonly cardRequests = inject(SavedCardRequests);
  private readonly bizForestService = inject(BizForestService);

  /** The aggregator's configuration. It keeps the cards of the brands that have one. */
  private readonly paymentConfig: PaymentConfig | null | undefined = inject(
    PaymentManager,
  ).getSpecialPayment(this.coreContext.payments, 'bizforest');
  /**
   * Derived from `paymentConfig`, which must therefore be declared above it.
   */
  protected readonly isBizforestCardTokens = !!this.paymentConfig;

  /** None until the back end has answered. */
  cardsToken?: CardToken[];
  /**
   * The template looks at this only while `cardsToken` is undefined, so a list already loaded
   * stays in view.
   */
  protected hasFailed = false;

  override ngOnInit(): void {
    super.ngOnInit();
    // Someone who is not a member gets an empty list without a request, and so sees the hint for
    // no cards.
    if (this.context.isMember()) this.loadCards();
    else this.cardsToken = [];
  }

  /** Has the aggregator offer this card first. */
  setDefaultCard(card: CardToken): void {
    // A card without a token cannot be named to the aggregator, and one that is already the
    // default needs no request.
    if (!card.value || card.isDefault) return;
    this.superloading(true);
    this.cardRequests.makeDefault(card.value, this.paymentConfig?.id).subscribe({
      next: () => {
        this.superloading(false);
        // Compares by reference, so `card` must be an element of `cardsToken`; an equal copy would
        // leave no card marked as default.
        for (const other of this.cardsToken ?? []) other.isDefault = other === card;
        // Runs after the flags are updated, as the order is taken from them. With 4242 and 4444
        // listed, making 4242 the default leaves it first.
        this.bizForestService.resortObjArr(this.cardsToken, ({ isDefault }) => isDefault);
      },
      error: (error) => this.showError(error),
    });
  }

  protected deleteSavedCards(card: CardToken): void {
    // A card that its keeper could not identify is left alone, before any question is asked.
    if (!this.nameOf(card)) return;
    const question = this.t.instant('pay.components.stripe-creditcard.delete-card');
    // Only the answer `confirm` removes the card; any other leaves the list as it is.
    this.showAlert('', question, (answer) => answer === 'confirm' && this.remove(card), true);
  }

  /**
   * Runs on opening and again from the retry button.
   */
  protected loadCards(): void {
    const { brand } = this.coreContext;
    const { store } = this.orderContext;
    // Stands in when no store is chosen, and only for the aggregator. Otherwise the list is
    // requested with null.
    const ofBrand = this.isBizforestCardTokens
      ? { groupId: brand?.groupId, brandId: brand?.id }
      : null;
    // Cleared first, so that the failure notice disappears during a retry.
    this.hasFailed = false;
    this.superloading(true);
    this.cardRequests
      .list(store ?? ofBrand, this.paymentConfig?.id)
      .pipe(sameSession(this.configService), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (cards) => (this.cardsToken = cards),
        error: (error) => {
          this.hasFailed = true;
          this.showError(error);
        },
        // Leaving the page also completes the stream, through `takeUntilDestroyed`, so the loader
        // is lifted then too. After an error `complete` does not run.
        complete: () => this.superloading(false),
      });
  }

  private remove(card: CardToken): void {
    const { cardRequests, paymentConfig } = this;
    this.superloading(true);
    // Kept for the filter below. The fallback only satisfies the type, since `deleteSavedCards`
    // has already turned away a card without a name.
    const name = this.nameOf(card) ?? '';
    // The aggregator is given the name as text along with the id of its configuration; otherwise
    // the card's own id goes out unchanged.
    const removal = paymentConfig
      ? cardRequests.removeFromAggregator(String(name), paymentConfig.id)
      : cardRequests.remove(name);
    removal.subscribe({
      next: () => {
        this.superloading(false);
        // Matches by name rather than by reference, so entries that share the removed name go as
        // well. The list is replaced, not changed in place.
        this.cardsToken = this.cardsToken?.filter((other) => this.nameOf(other) !== name);
      },
      error: (error) => this.showError(error),
    });
  }

  /** What the keeper of the cards knows this one by. */
  private nameOf({ id, value }: CardToken): Id | null | undefined {
    // For a card with id 1 and value `tok/1`, this gives `tok/1` with the aggregator and 1 without
    // it.
    return this.isBizforestCardTokens ? value : id;
  }
}
