/*
 * Lists the tiers that the member may buy, a card for each, and leads from a card's button to the
 * checkout. The choice is made by `purchasableTiers` while the page is built, and the template
 * shows a message instead when nothing is left. Paying happens on the checkout page, which gets no
 * more than the tier's id.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TierPolicy } from '../../../core/context/member/member-record';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { EmptyListComponent } from '../../../shared/page/empty-list.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { isPresentTier, purchasableTiers } from './purchasable';
import { TierCardComponent } from './tier-card.component';

/** The tiers that the member can buy, or renew. */
@Component({
  selector: 'app-purchase-membership-page',
  imports: [
    ContainerLayoutComponent,
    EmptyListComponent,
    NavBarComponent,
    TierCardComponent,
    TranslatePipe,
  ],
  template: `
    @let page = 'crm.membership.purchase-membership-page.';
    <app-container-layout>
      <app-nav-bar nav [title]="page + 'purchase-membership' | translate" [back]="canBack()" />
      <main center class="page-body">
        @for (policy of availableMemberTierPolicies; track policy.id) {
          <app-tier-card [policy]="policy" [isRenewal]="isRenewal(policy)">
            <button type="button" class="button secondary" (click)="selectPolicy(policy)">
              {{ page + 'purchase' | translate }}
            </button>
          </app-tier-card>
        } @empty {
          <app-empty-list
            picture="assets/images/member/card.webp"
            [heading]="page + 'nothing-to-buy'"
          />
        }
      </main>
    </app-container-layout>
  `,
  styles: `
    /* Two to a row, and a single one over the whole of it. */
    main:has(app-tier-card) {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(160px, 1fr));
    }
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PurchaseMembershipPageComponent extends CrmBasePage {
  /**
   * A field and not a getter, so it keeps the state of the membership at the time the page opened.
   */
  protected readonly availableMemberTierPolicies = purchasableTiers(
    this.context.membership,
    this.context.crm,
  );

  /**
   * The held tier gets into the list only once it can be renewed, so a card marked this way is a
   * renewal and not just the present tier.
   */
  protected isRenewal(policy: TierPolicy): boolean {
    return isPresentTier(policy, this.context.membership);
  }

  protected selectPolicy({ id }: TierPolicy): void {
    // Without an id there is no checkout address to go to.
    if (!id) return;
    // The return keeps the navigation below from running as well.
    if (this.coreRoutingService.isAux()) return this.routingService.goTierCheckout(id);
    // Relative to this page's own route: the tier with id 3 leads to `checkout/3?back=true`
    // beneath it.
    const extras = { relativeTo: this.route, queryParams: { back: true } };
    void this.router.navigate(['checkout', id], extras);
  }
}
