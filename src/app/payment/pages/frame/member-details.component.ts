/*
 * Prints the name, the phone number with its country code, and the email of the member it is
 * given, and changes nothing.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { MemberRecord, MembershipRecord } from '../../../core/context/member/member-record';

/** Whose membership is being paid for. */
@Component({
  selector: 'app-member-details',
  template: `
    <h3>{{ member?.name }}</h3>
    <p>{{ member?.countryCode }} {{ member?.phone }}</p>
    <p>{{ member?.email }}</p>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-tight);
      overflow-wrap: anywhere;
    }

    h3 {
      font: var(--type-title);
    }

    p {
      color: var(--ink-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberDetailsComponent {
  /**
   * Null or undefined leaves the lines empty instead of failing; `PaymentFrameComponent` draws the
   * details only with a member.
   */
  @Input() member?: MemberRecord | null;
  /** Accepted without effect. */
  @Input() membership?: MembershipRecord | null;
}
