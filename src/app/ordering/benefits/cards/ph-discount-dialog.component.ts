/*
 * Drives the dialog in which a party's discount cards are entered. The form starts from the cards
 * that the service holds, and the store's discounts set how many may be added for the role of the
 * first card. Confirming writes the form back to the service and answers the opener; until then,
 * edits stay in the form. A policy text is fetched alongside.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatSelectModule } from '@angular/material/select';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, map, type Observable, of, switchMap } from 'rxjs';
import { OrderContext } from '../../../core/context/order/order-context';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { SafeHtmlPipe } from '../../../ui/pipes/safe-html.pipe';
import { injectOpening } from '../../dialogs/base/dialog-opening';
import { DialogFrameComponent } from '../../dialogs/parts/frame/dialog-frame.component';
import type { Article } from '../../menu/actions/entry-articles';
import { PhDiscountCardService } from '../ph-discount-card.service';
import { CARD_ROLES, cardDiscounts, mostCards } from './card-limits';
import { createCardFormGroup, initCardsForm } from './cards-form';

const ROLE_TEXTS: Record<string, string> = {
  elder: 'byod.dialogs.ph-discount-dialog.senior-citizen',
  disability: 'byod.dialogs.ph-discount-dialog.pwd',
};

const TEXT_FIELDS = [
  { name: 'name', label: 'byod.dialogs.ph-discount-dialog.card-name' },
  { name: 'number', label: 'byod.dialogs.ph-discount-dialog.card-id' },
] as const;

/** The guest enters the party's discount cards. It keeps them for the order and answers `{ cards }`. */
@Component({
  selector: 'app-ph-discount-dialog',
  imports: [
    AsyncPipe,
    DialogFrameComponent,
    IconComponent,
    LocaleStringPipe,
    MatSelectModule,
    ReactiveFormsModule,
    SafeHtmlPipe,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  hostDirectives: [UsesPatterns],
  templateUrl: './ph-discount-dialog.component.html',
  styleUrl: './ph-discount-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PhDiscountDialogComponent extends BasePage {
  private readonly phDiscountCardService = inject(PhDiscountCardService);
  /**
   * Must stay above discounts and policy$, whose initialisers read it.
   */
  private readonly storeId = inject(OrderContext).storeId;
  private readonly discounts = cardDiscounts(this.context.discounts ?? [], this.storeId);

  protected readonly opening = injectOpening();
  protected readonly roles = CARD_ROLES;
  protected readonly roleTexts = ROLE_TEXTS;
  protected readonly textFields = TEXT_FIELDS;
  protected readonly cards = initCardsForm(this.phDiscountCardService.getPhCards());
  protected readonly policy$ = this.getArticles();

  /**
   * While no role is chosen, the empty role makes mostCards fall back to the discount with the
   * highest priority.
   */
  protected get maxApplication(): number {
    return mostCards(this.discounts, this.selectedRole);
  }

  /**
   * The limit is Infinity when no discount fits or its max is missing or not positive, and then
   * there is no number to show.
   */
  protected get hasLimit(): boolean {
    return Number.isFinite(this.maxApplication);
  }

  /**
   * The last card must be complete before another may follow. With a max of 3, a third card can
   * still be added after two, but no fourth.
   */
  protected get canAdd(): boolean {
    return this.cards.at(-1).valid && this.cards.length < this.maxApplication;
  }

  /**
   * An empty form is invalid, yet it may be confirmed: that is how a guest gives up all cards.
   */
  protected get canConfirm(): boolean {
    return this.cards.valid || this.formEmpty;
  }

  /**
   * The first card speaks for the whole form, which therefore must hold at least one group.
   */
  private get selectedRole(): string {
    return this.cards.at(0).controls.role.value;
  }

  /**
   * Only the role is looked at: a lone card with a name but no role still counts as empty, and is
   * not submitted.
   */
  private get formEmpty(): boolean {
    return this.cards.length === 1 && !this.selectedRole;
  }

  /** An order takes the cards of one role only. */
  protected shouldDisableRole(role: string): boolean {
    // A single card may still change its role; from the second card on, the first one's role is
    // fixed.
    return this.cards.length > 1 && role !== this.selectedRole;
  }

  /**
   * Counts from one with two digits: index 0 gives '01', index 9 gives '10'.
   */
  protected numberOf(index: number): string {
    return String(index + 1).padStart(2, '0');
  }

  protected addNewCardField(): void {
    if (this.cards.length < mostCards(this.discounts))
      return this.cards.push(createCardFormGroup());
    this.dialogService.showAlert(
      '',
      this.t.instant('byod.dialogs.ph-discount-dialog.maximum-limit'),
    );
  }

  protected deleteCardField(index: number): void {
    this.cards.removeAt(index);
    // Removing the last card leaves a blank one, because selectedRole and canAdd read a group
    // without checking that there is one.
    if (!this.cards.length) this.cards.push(createCardFormGroup());
  }

  protected handleCardsSubmit(): void {
    const cards = this.formEmpty ? [] : this.cards.getRawValue();
    // Stored before the answer goes out, since the opener's callback counts the cards in the
    // service.
    this.phDiscountCardService.setPhCards(cards);
    this.opening.answer({ cards });
  }

  /** The store's policy, else the brand's. The dialog does without one that cannot be fetched. */
  private getArticles(): Observable<Article | undefined> {
    // A missing list or one without a matching trigger gives undefined, which sends the search on
    // to the brand.
    const policyOf = (owner: object) =>
      this.dataService
        .get<Article[] | null>('/api/v1/store/article.json', owner, true)
        .pipe(map((all) => all?.find(({ trigger }) => trigger?.includes('country-policy'))));
    const brandId = this.context.brandId ?? this.navParams.get('brandId');
    // The catch covers both requests, so a failed store request ends the stream without asking the
    // brand. Only a store answer without a policy leads there.
    return policyOf({ storeId: this.storeId }).pipe(
      switchMap((policy) => (policy ? of(policy) : policyOf({ brandId }))),
      catchError(() => EMPTY),
    );
  }
}
