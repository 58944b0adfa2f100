/*
 * Offers amounts for a top-up and hands the chosen item to the checkout. The items come from the
 * brand's virtual store, or from fixed local amounts where no store is set or its group for the
 * e-wallet has none. A member's own amount can be added to them. Prices and units are reckoned
 * through the shared EwalletService, so a loaded store is handed to it before items are made or
 * shown.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { v4 as uuid } from 'uuid';
import { Data } from '../../../model/data';
import { type Id, sameId } from '../../../model/id';
import { Item } from '../../../model/menu/item';
import { Store } from '../../../model/store/store';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { unitsForPrice } from '../../../shared/member/ecredit-units';
import { EwalletService } from '../../../shared/member/ewallet.service';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { LoadFailedComponent } from '../../../shared/page/load-failed.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { NumberDisplayPipe } from '../../../ui/pipes/amounts/number-display.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { EwalletCustomAmountComponent } from './ewallet-custom-amount.component';
import { getTopUpBenefit } from './top-up-benefit';

/** Offered by a brand whose store sells no top-ups of its own. */
const LOCAL_AMOUNTS = [100, 200];

/** Where a member chooses how much to put into the e-wallet. */
@Component({
  selector: 'app-ewallet-top-up-page',
  imports: [
    ContainerLayoutComponent,
    IconComponent,
    LoadFailedComponent,
    LocaleStringPipe,
    NavBarComponent,
    NumberDisplayPipe,
    TranslatePipe,
  ],
  templateUrl: './ewallet-top-up-page.component.html',
  styleUrl: './ewallet-top-up-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EwalletTopUpPageComponent extends CrmBasePage {
  protected readonly ewalletService = inject(EwalletService);

  protected ewalletItems: Item[] = [];
  /** The store has not come, or sells nothing. */
  protected hasFailed = false;
  /** Made from the amount that the member has typed. */
  protected customTopUpItem?: Item;
  /**
   * Set to the first item when a list is offered, and to the member's own amount as soon as that
   * is typed.
   */
  protected currentTopUpItemId?: Id;

  protected get displayTopUpItems(): Item[] {
    // The typed amount comes last, and there is one at most: a new one takes the place of the
    // former.
    return [...this.ewalletItems, ...(this.customTopUpItem ? [this.customTopUpItem] : [])];
  }

  protected get isShowCustomInput(): boolean {
    return !!this.ewalletService.ecreditPolicy?.allowFreeInput;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    // The balance below each amount is today's, also where a visit begins here.
    this.ewalletService.updateMember();
    // The next line reads the id back from the service, so it has to be set first.
    this.ewalletService.setVirtualStoreId(this.context.crm?.ecreditStoreId);
    if (this.ewalletService.virtualStoreId) return this.loadVirtualStore();
    // Without a store the page is still of use: after the alert the local amounts are offered.
    this.showAlert('', this.t.instant('crm.ewallet.ewallet-top-up-page.no-virtual-store'));
    this.offer(this.localEwalletItems());
  }

  /** Of a unit whose worth is not known, only what was typed can be shown. */
  protected priceOf({ points, price }: Item): number {
    const { ewalletService } = this;
    // With no ratio, or one of 0, the item's own price is shown, and 0 where it has none.
    return ewalletService.getEcreditRatio()
      ? ewalletService.getTopUpItemPriceByPoints(points)
      : (price ?? 0);
  }

  protected canBuy({ points }: Item): boolean {
    // Asks for the worth of the units and not for priceOf, so an item may show its own price and
    // still not be for sale. The checkout starts no payment at a cost of 0 either.
    return this.ewalletService.getTopUpItemPriceByPoints(points) > 0;
  }

  protected getTopUpBalance({ points }: Item): number {
    // Both are added as they are, so they must be in the same unit: 300 and 100 give 400.
    return this.ewalletService.getMemberEwallectTotal() + points;
  }

  protected topUpAmountType({ id }: Item): void {
    this.currentTopUpItemId = id;
  }

  protected customAmountClick(): void {
    this.dialogService
      .openComponent<EwalletCustomAmountComponent, { customAmount: number } | 'cancel'>(
        EwalletCustomAmountComponent,
        { showCancel: true },
      )
      .afterClosed()
      .subscribe((answer) => {
        // False for "cancel" and for a dialog closed without an answer, and 0 for an empty field.
        // All of these leave the former choice in place.
        const amount = typeof answer === 'object' && answer?.customAmount;
        if (!amount) return;
        this.customTopUpItem = this.newTopUpItemByAmount(amount);
        this.topUpAmountType(this.customTopUpItem);
      });
  }

  protected topUpContinueClick(topUpItem: Item): void {
    this.routingService.goEwalletCheckoutPage({ topUpItem });
  }

  protected loadVirtualStore(): void {
    // Lowered first, so that a new try does not begin with the failure of the last one.
    this.hasFailed = false;
    this.superloading(true);
    this.ewalletService
      .getVirtualStore()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ data }) => {
          this.superloading(false);
          if (data) this.takeVirtualStore(Data.toData(Store, data));
          // Judged by the list and not by the answer: a reply without data, or a store without a
          // menu, adds no items, and an empty list counts as a failure.
          this.hasFailed = !this.ewalletItems.length;
        },
        error: (error) => {
          this.hasFailed = true;
          this.showError(error);
        },
      });
  }

  private takeVirtualStore(store: Store): void {
    const { ewalletService } = this;
    // This comes before the rest, since the ratio and the units of the local amounts are read from
    // the service.
    ewalletService.setVirtualStore(store);
    if (!ewalletService.getEcreditRatio()) {
      this.showAlert('', 'please set the smallestCurrencyUnit of virtualStore for topUp.');
    }
    // Without groups it ends here and nothing is offered. Where there are groups, but the
    // e-wallet's is missing or empty, the local amounts step in.
    const groups = store.menu?.groups;
    if (!groups) return;
    const group = groups.find(({ id }) => sameId(id, ewalletService.ewalletGroupId));
    this.offer(group?.items.length ? group.items : this.localEwalletItems());
  }

  private offer(items: Item[]): void {
    this.ewalletItems = items;
    // The first item is chosen beforehand; an empty list leaves no choice.
    this.currentTopUpItemId = items[0]?.id;
  }

  private localEwalletItems(): Item[] {
    return LOCAL_AMOUNTS.map((amount) => this.newTopUpItemByAmount(amount));
  }

  private newTopUpItemByAmount(price: number): Item {
    // The smallest unit is undefined as long as the service has no store.
    const points = unitsForPrice(price, this.ewalletService.virtualStore?.smallestCurrencyUnit);
    // At a price of 100 this gives a saving of 5 and 95 to pay. The numbers go into the text
    // alone; the item keeps its price of 100.
    const benefit = getTopUpBenefit({}, price, this.context);
    const desc = this.t.instant('crm.ewallet.ewallet-top-up-page.top-up-tips', benefit);
    // A new id for each item lets two of the same amount be told apart when one is chosen.
    return Data.toData(Item, { id: uuid(), points, price, desc });
  }
}
