/*
 * Shows the partner's card inside a form that belongs to its parent. The typed number lives in the
 * control that is passed in, so the parent reads and resets it directly. The card saves nothing
 * itself: opening, linking and unlinking go out as events without a value.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { TextFieldComponent } from '../../../shared/forms/text-field.component';
import { PartnerBarComponent } from '../../../shared/member/partner-bar/partner-bar.component';
import { isWholeNumber, partnerNumber } from '../../../shared/member/partner-bar/partner-number';

const PAGE = 'crm.membership.preview-profile-page.';

/** The member's card of the partner's programme: linked, or to be linked. */
@Component({
  selector: 'app-partner-card',
  imports: [PartnerBarComponent, TextFieldComponent, TranslatePipe],
  templateUrl: './partner-card.component.html',
  styleUrl: './partner-card.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartnerCardComponent {
  /** The number that is typed. */
  @Input({ required: true }) control!: FormControl<string | null>;
  /** The linked card. */
  @Input() cardNo?: string;
  @Input() expanded = false;
  @Output() readonly toggled = new EventEmitter<void>();
  /** The typed card is to be linked. */
  @Output() readonly linked = new EventEmitter<void>();
  @Output() readonly unlinked = new EventEmitter<void>();

  protected readonly page = PAGE;
  /**
   * Yields the keys that end in 1, 2, 4 and 5; there is none for 3, so the list can't be replaced
   * by a plain count.
   */
  protected readonly terms = [1, 2, 4, 5].map((number) => `${PAGE}kavrilo-tnc-msg-${number}`);

  protected get isComplete(): boolean {
    return isWholeNumber(this.control.value);
  }

  /**
   * Writes the result of partnerNumber back into the parent's control, so a save takes the number
   * in that form. An empty control counts as an empty text.
   */
  protected onKavriloChange(): void {
    this.control.setValue(partnerNumber(this.control.value ?? ''));
  }
}
