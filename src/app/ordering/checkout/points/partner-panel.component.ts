import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { PartnerBarComponent } from '../../../shared/member/partner-bar/partner-bar.component';
import { isWholeNumber } from '../../../shared/member/partner-bar/partner-number';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { CheckoutState } from '../page/checkout-state';
import { PartnerCard } from './partner-card';

/** The partner programme's tab: the way to link a card, or the linked card and the way to unlink it. */
@Component({
  selector: 'app-checkout-partner-panel',
  imports: [PartnerBarComponent, PriceDisplayPipe, TranslatePipe],
  templateUrl: './partner-panel.component.html',
  styleUrl: './partner-panel.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartnerPanelComponent {
  private readonly memberContext = inject(MemberContext);
  protected readonly card = inject(PartnerCard);

  /** At a table a card is linked only by signing in. */
  protected readonly takesNumber = !inject(CheckoutState).isAtTable;

  protected get kavriloPoints(): number {
    return Number(this.memberContext.member?.kavriloPoint) || 0;
  }

  /** A session that a till has opened is not the member's own. */
  protected get canSignIn(): boolean {
    return this.memberContext.isMember() && !this.memberContext.member?.extra?.isWebPos;
  }

  protected get isComplete(): boolean {
    return isWholeNumber(this.card.kavriloCardNo);
  }

  protected panelExpand(): void {
    this.card.expandPanel = !this.card.expandPanel;
  }

  /** A dropped sign leaves the number as it was, so no binding would take it out of the field. */
  protected typed(field: HTMLInputElement): void {
    this.card.onKavriloChange(field.value);
    field.value = this.card.kavriloCardNo;
  }

  protected submitAction(event: Event): void {
    event.preventDefault();
    if (this.isComplete) this.card.kavriloBind('card');
  }
}
