/*
 * Joins the order's present choices to a small form about cutlery and the programme. The order and
 * the member are read once, at creation; from then on GreenTicks alone holds the state and keeps
 * its two ticks consistent. The order is not written to here: updateEcolune passes the ticks'
 * choice to submitAuxDialog, while closeClicked navigates away without submitting it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderManager } from '../../../engine/order/order-manager';
import type { Agreement } from '../../../model/member/agreement';
import { AgreementService } from '../../../shared/agreements/agreement.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { GreenTicks } from './green-ticks';

const PROGRAMME = 'ecolune';
const TRIGGER = 'join-ecolune';

/** Explains the green programme, and has the guest decide on cutlery and joining before paying. */
@Component({
  selector: 'app-ecolune-details-page',
  imports: [FormsModule, IconComponent, LocaleStringPipe, TranslatePipe],
  templateUrl: './ecolune-details-page.component.html',
  styleUrl: './ecolune-details-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EcoluneDetailsPageComponent extends BasePage {
  private readonly orderManager = inject(OrderManager);
  private readonly agreementService = inject(AgreementService);

  readonly passiveAgreements = this.agreementService.agreementSorting(TRIGGER, 'passive');
  readonly joined = this.orderManager.programs.includes(PROGRAMME);
  /**
   * Field initialisers run from top to bottom, so this and `joined` must stay above `ticks`, which
   * takes both.
   */
  readonly memberJoined = isInProgramme(this.memberContext.member?.gm);
  readonly ticks = new GreenTicks(
    { cutlery: this.orderManager.cutlery, joined: this.joined },
    this.memberJoined,
  );

  /** What stands before the agreement of that position. */
  protected separatorAt(index: number): string {
    // With three agreements the separators are '', ' , ' and ' & '. With two, index 1 is already
    // the last, so only ' & ' appears.
    if (index === 0) return '';
    return index === this.passiveAgreements.length - 1 ? ' & ' : ' , ';
  }

  agreementClicked(agreement: Agreement): void {
    this.agreementService.showAgreement([agreement], TRIGGER);
  }

  updateEcolune(): void {
    this.dialogService.submitAuxDialog(this.ticks.choice, true);
  }

  closeClicked(): void {
    this.routingService.navigateCloseAllModal();
  }
}

/**
 * A missing member, a null gm or one without an id counts as not joined.
 */
function isInProgramme(gm?: { id?: unknown; programs?: unknown[] } | null): boolean {
  return !!gm?.id && !!gm.programs?.includes(PROGRAMME);
}
